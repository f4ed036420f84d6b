// Solid parts of a model, in the light of a studio: two lamps, a bright ceiling, a dark horizon, a floor.

centroid in vec2 uv;
centroid in vec4 tint;
centroid in vec3 fromEye;
centroid in vec3 facing;
out vec4 pixel;

layout(std140) uniform Camera
{
    vec4 towardsLight[2];
    vec4 lightColor[2];
    vec4 ambient;
};

uniform float metallic = 0;
uniform float roughness = 0.5;

// For all models: how strongly they mirror the studio, how bright their outline is (3 is usual), and a slow beat.
uniform float reflections = 3;
uniform float rim = 3;
uniform float pulse = 0;

#ifdef PAINT
uniform float fill = 0.75;
uniform vec4 sheen = vec4(1, 1, 1, 0.25);
#else
uniform sampler2D mainTexture;
uniform bool highlight;

// What a player did to the surface, a layer each; its colours are multiplied with their alpha. The relief is what paint
// leaves of a surface: the darkness of its hollows.
uniform sampler2D reliefTexture;
uniform sampler2D paintTexture;
uniform sampler2D stainTexture;
uniform sampler2D engravingTexture;
uniform bool paint;
uniform bool stain;
uniform bool engraving;

// 1 lets a whole material shine like the floor of an engraving.
uniform float polish = 0;

// How deep an engraving goes: half a millimetre.
const float deep = 0.05;
#endif

// What a ball would mirror in this direction; rough ones blur it. The left side is brighter, so that even flat parts
// shade from one end to the other. Straight above it is dim, or steel seen from there would be white.
vec3 studio(vec3 direction, float blur)
{
    float soft = 0.05 + 0.9 * blur;
    float steep = direction.y * direction.y;
    float ceiling = smoothstep(0.33 - soft, 0.33 + soft, direction.y) * (1 - 0.7 * steep * steep);
    float ground = 1 - smoothstep(-soft, soft * 0.6, direction.y);
    float left = 1 - smoothstep(-0.65, 0.45, direction.x);
    return (vec3(0.13) + vec3(0.96, 1.02, 1.08) * ceiling + vec3(0.36, 0.34, 0.32) * ground) * (0.65 + 0.75 * left);
}

#ifndef PAINT
// The normal where the surface goes down by so much from one pixel to the next.
vec3 carved(vec3 normal, float across, float up)
{
    vec3 right = dFdx(fromEye), above = dFdy(fromEye);
    vec3 a = cross(above, normal), b = cross(normal, right);
    float area = dot(right, a);
    return normalize(abs(area) * normal + sign(area) * (across * a + up * b));
}
#endif

void main()
{
    vec3 normal = normalize(facing);
    vec3 eye = normalize(-fromEye);
    float metal = metallic, rough = roughness;
    float front = max(dot(normal, eye), 0);
    // An edge that bends within a pixel would glitter: it shines as little as all its sides together.
    vec3 bend = fwidth(facing);
    float calm = 1 / (1 + 4 * dot(bend, bend));

#ifdef PAINT
    vec4 surface = vec4(tint.rgb * fill, 1);
#else
    vec4 surface = texture(mainTexture, uv) * tint;
#ifdef LAYERS
    if (stain)
    {
        // Where the stain has a colour, it takes the surface's own one away and leaves its light and dark.
        vec4 tone = texture(stainTexture, uv);
        float most = max(max(tone.r, tone.g), tone.b), least = min(min(tone.r, tone.g), tone.b);
        float grey = dot(surface.rgb, vec3(0.3, 0.59, 0.11));
        surface.rgb = mix(surface.rgb, vec3(grey * 1.8), tone.a * (most - least) / max(most, 0.01));
        surface.rgb *= tone.rgb + 1 - tone.a;
    }
    if (paint)
    {
        vec4 coat = texture(paintTexture, uv);
        surface.rgb = coat.rgb * 0.8 * texture(reliefTexture, uv).r + surface.rgb * (1 - coat.a);
        metal *= 1 - coat.a;
        rough = mix(rough, 0.58, coat.a);
    }
    if (engraving)
    {
        vec4 cut = texture(engravingTexture, uv);
        vec2 x = dFdx(uv), y = dFdy(uv);
        float across = texture(engravingTexture, uv + x, 0.7).a - texture(engravingTexture, uv - x, 0.7).a;
        float up = texture(engravingTexture, uv + y, 0.7).a - texture(engravingTexture, uv - y, 0.7).a;
        normal = carved(normal, across * 0.5 * deep, up * 0.5 * deep);
        front = max(dot(normal, eye), 0);
        // White is bare steel, not snow; and little light falls on the floor beside its walls.
        surface.rgb = mix(surface.rgb, cut.rgb / max(cut.a, 0.01) * 0.7, cut.a) * (1 - 0.6 * min(length(vec2(across, up)), 1));
        metal = mix(metal, 1, cut.a);
        rough = mix(rough, 0.3, cut.a);
    }
#endif
    rough = mix(rough, 0.2, polish);
#endif
    // Dark steel is a little darker, bright steel brighter: what stands still and what moves are told apart at a glance.
    surface.rgb *= mix(1, 0.42 + 1.2 * surface.g, metal);
    vec3 mirrored = mix(vec3(0.04), surface.rgb, metal);
    vec3 dull = surface.rgb * (1 - metal * 0.75);
    float gloss = (1 - rough) * calm;
    float sharpness = exp2(1 + 9 * gloss);

    vec3 light = ambient.rgb * (1 + 0.5 * normal.y);
    vec3 shine = vec3(0);
    for (int i = 0; i < 2; i++)
    {
        float lit = max(dot(normal, towardsLight[i].xyz), 0);
        // How much of the direction between light and eye: both are of length 1.
        float between = (dot(normal, towardsLight[i].xyz) + dot(normal, eye)) * inversesqrt(2.001 + 2 * dot(towardsLight[i].xyz, eye));
        light += lightColor[i].rgb * lit;
        shine += lightColor[i].rgb * lit * pow(max(between, 0), sharpness);
    }
    float edge = 1 - front;
    edge *= edge * edge * calm;
    // A white screen behind the camera: what faces the eye has something to mirror too.
    vec3 room = max(studio(reflect(-eye, normal), rough), vec3(0.8, 0.81, 0.84) * smoothstep(0.2, 1, 2 * front * front - 1));
    vec3 color = dull * light
        + mirrored * shine * gloss
        + (mirrored + gloss * edge * 0.6) * mix(vec3(0.4), room, calm) * reflections / 3
        + edge * 0.08 * rim / 3;
    // Steel has more contrast than the light alone gives it, as on the pictures of the catalogue.
    vec3 middle = min(color, 1);
    color += (middle * middle * (3 - 2 * middle) - middle) * 0.5 * metal;
    // The brightest parts come near to white, but keep their shades.
    vec3 over = max(color - 0.75, 0);
    color += over / (1 + over / 0.3) - over;
#ifndef PAINT
    // A marked part glows in green, and one still sees its shape.
    float grey = dot(color, vec3(0.3, 0.59, 0.11));
    if (highlight) color = mix(color, vec3(0.3, 1, 0.35) * (0.15 + 0.75 * grey), 0.34 + 0.36 * pulse);
#endif
    pixel = vec4(color, 1);
}
