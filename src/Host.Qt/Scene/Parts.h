#pragma once

#include <QtCore/QObject>

// A part of a view: a member that points to an object, and the property by which the template names that object.
//
//     VIEW_PART(ButtonComponent, closeButton) // in the template: closeButton: close
//
// A template that leaves a part out is refused, unless the part is optional. The types have their whole namespace,
// which the check of the templates needs.
#define PART(Type, name) Q_PROPERTY(Type* name MEMBER name REQUIRED) Type* name = nullptr;
#define HOST_PART(Type, name) PART(Host::Type, name)
#define VIEW_PART(Type, name) PART(Tovrask::Bravadon::Views::Type, name)

#define OPTIONAL_PART(Type, name) Q_PROPERTY(Type* name MEMBER name) Type* name = nullptr;
#define OPTIONAL_HOST_PART(Type, name) OPTIONAL_PART(Host::Type, name)
#define OPTIONAL_VIEW_PART(Type, name) OPTIONAL_PART(Tovrask::Bravadon::Views::Type, name)
