// Vertices that are in their place already, with any of several textures.

layout(location = 0) in vec4 place;
layout(location = 1) in vec2 texCoord;
layout(location = 2) in vec4 vertexTint;
layout(location = 3) in vec2 slotAndGrey;

// Software pays for each value that it hands to the pixels, and once more for perspective.
#ifdef DEEP
#define ACROSS
#else
#define ACROSS noperspective
#endif

ACROSS out vec4 uvSlotGrey;
ACROSS out vec4 tint;

void main()
{
    gl_Position = place;
    uvSlotGrey = vec4(texCoord, slotAndGrey);
    tint = vertexTint / 16384;
}
