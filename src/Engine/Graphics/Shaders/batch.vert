// Vertices that are in their place already, with any of several textures.

layout(location = 0) in vec4 place;
layout(location = 1) in vec2 texCoord;
layout(location = 2) in vec4 vertexTint;
layout(location = 3) in vec2 slotAndGrey;

out vec2 uv;
out vec4 tint;
flat out int slot;
flat out float grey;

void main()
{
    gl_Position = place;
    uv = texCoord;
    tint = vertexTint / 16384;
    slot = int(slotAndGrey.x);
    grey = slotAndGrey.y;
}
