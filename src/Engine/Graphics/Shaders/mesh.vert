// Meshes with a place in the world.

layout(location = 0) in vec3 place;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 texCoord;
layout(location = 3) in vec4 vertexTint;

uniform mat4 toClip;
uniform mat4 toStudio;
uniform mat3 turn;
uniform vec4 color = vec4(1, 1, 1, 1);
uniform vec4 texturePlace = vec4(1, 1, 0, 0);

// A mesh that is drawn once more, with another look, lies exactly where it lay.
invariant gl_Position;

// Within the triangle: at its edge, the middle of a pixel may lie outside, where values run wild.
centroid out vec2 uv;
centroid out vec4 tint;
centroid out vec3 fromEye;
centroid out vec3 facing;

void main()
{
    gl_Position = toClip * vec4(place, 1);
    uv = texCoord * texturePlace.xy + texturePlace.zw;
    tint = vertexTint / 16384 * color;
    fromEye = (toStudio * vec4(place, 1)).xyz;
    facing = turn * normal;
}
