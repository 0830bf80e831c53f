#pragma once

namespace Host
{

// On the screen, x grows to the right and y upwards.
struct Vector2
{
    float x = 0;
    float y = 0;

    friend bool operator==(const Vector2&, const Vector2&) = default;
    friend Vector2 operator+(Vector2 a, Vector2 b) { return {a.x + b.x, a.y + b.y}; }
    friend Vector2 operator-(Vector2 a, Vector2 b) { return {a.x - b.x, a.y - b.y}; }
    friend Vector2 operator*(Vector2 a, float factor) { return {a.x * factor, a.y * factor}; }
};

// In the world, x grows to the right, y upwards and z away from the player. A tile is 1 wide.
struct Vector3
{
    float x = 0;
    float y = 0;
    float z = 0;

    friend bool operator==(const Vector3&, const Vector3&) = default;
    friend Vector3 operator+(Vector3 a, Vector3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend Vector3 operator-(Vector3 a, Vector3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend Vector3 operator*(Vector3 a, float factor) { return {a.x * factor, a.y * factor, a.z * factor}; }
};

// x and y are the lower left corner.
struct Rectangle
{
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    friend bool operator==(const Rectangle&, const Rectangle&) = default;
};

}
