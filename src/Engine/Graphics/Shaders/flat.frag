// A picture times a colour: the GUI, lines, shadows, whatever light doesn't change.

#if !defined(TEXTURES)
#define ACROSS centroid
#elif defined(DEEP)
#define ACROSS
#else
#define ACROSS noperspective
#endif

ACROSS in vec4 tint;
out vec4 pixel;

#ifdef TEXTURES
#if TEXTURES > 0
uniform sampler2D textures[TEXTURES];
#endif
ACROSS in vec4 uvSlotGrey;
#define uv uvSlotGrey.xy
#define greyness uvSlotGrey.w

vec4 picture()
{
#if TEXTURES == 0
    return vec4(1);
#elif TEXTURES == 1
    return texture(textures[0], uv);
#else
    // The index must be known to the compiler.
    switch (int(uvSlotGrey.z + 0.5))
    {
#if TEXTURES > 8
        case 15: return texture(textures[15], uv);
        case 14: return texture(textures[14], uv);
        case 13: return texture(textures[13], uv);
        case 12: return texture(textures[12], uv);
        case 11: return texture(textures[11], uv);
        case 10: return texture(textures[10], uv);
        case 9: return texture(textures[9], uv);
        case 8: return texture(textures[8], uv);
#endif
#if TEXTURES > 4
        case 7: return texture(textures[7], uv);
        case 6: return texture(textures[6], uv);
        case 5: return texture(textures[5], uv);
        case 4: return texture(textures[4], uv);
#endif
#if TEXTURES > 2
        case 3: return texture(textures[3], uv);
        case 2: return texture(textures[2], uv);
#endif
        case 1: return texture(textures[1], uv);
        default: return texture(textures[0], uv);
    }
#endif
}
#else
uniform sampler2D mainTexture;
centroid in vec2 uv;
#define greyness 1

vec4 picture()
{
    return texture(mainTexture, uv);
}
#endif

void main()
{
    pixel = picture() * tint;
#ifdef GREY
    pixel.rgb = mix(pixel.rgb, vec3(dot(pixel.rgb, vec3(0.3, 0.59, 0.11)) * 0.7), greyness);
#endif
}
