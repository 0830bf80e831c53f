#pragma once

#include <QtCore/QObject>

// Declares a part of a view: a member that points to an object, and a property with which the template sets the member.
//
//     VIEW_PART(ButtonComponent, closeButton) // in the template: closeButton: close
//
// A template must set all parts that are not optional. The types are written with their whole namespace, because the
// check of the templates needs it.
#define PART(Type, name) Q_PROPERTY(Type* name MEMBER name REQUIRED) Type* name = nullptr;
#define HOST_PART(Type, name) PART(Host::Type, name)
#define VIEW_PART(Type, name) PART(Tovrask::Bravadon::Views::Type, name)

#define OPTIONAL_PART(Type, name) Q_PROPERTY(Type* name MEMBER name) Type* name = nullptr;
#define OPTIONAL_HOST_PART(Type, name) OPTIONAL_PART(Host::Type, name)
#define OPTIONAL_VIEW_PART(Type, name) OPTIONAL_PART(Tovrask::Bravadon::Views::Type, name)
