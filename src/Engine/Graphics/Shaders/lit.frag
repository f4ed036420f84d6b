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
#endif

// What a ball would mirror in this direction; rough ones blur it. The left side is brighter, so that even flat parts
// shade from one end to the other. Straight above it is dim, or steel seen from there would be white.
vec3 studio(vec3 direction, float blur)
{
    float soft = 0.05 + 0.9 * blur;
    float steep = direction.y * direction.y;
    float ceiling = smoothstep(0.33 - soft, 0.33 + soft, direction.y) * (1 - 0.7 * steep * steep);
    float ground = smoothstep(soft * 0.6, -soft, direction.y);
    float left = smoothstep(0.45, -0.65, direction.x);
    return (vec3(0.13) + vec3(0.96, 1.02, 1.08) * ceiling + vec3(0.36, 0.34, 0.32) * ground) * (0.65 + 0.75 * left);
}

void main()
{
    vec3 normal = normalize(facing);
    vec3 eye = normalize(-fromEye);
    float front = max(dot(normal, eye), 0);
    // An edge that bends within a pixel would glitter: it shines as little as all its sides together.
    vec3 bend = fwidth(facing);
    float calm = 1 / (1 + 4 * dot(bend, bend));

#ifdef PAINT
    vec4 surface = vec4(tint.rgb * fill, 1);
#else
    vec4 surface = texture(mainTexture, uv) * tint;
#endif
    vec3 mirrored = mix(vec3(0.04), surface.rgb, metallic);
    vec3 dull = surface.rgb * (1 - metallic * 0.75);
    float gloss = (1 - roughness) * calm;
    float sharpness = exp2(1 + 9 * gloss);

    vec3 light = ambient.rgb * (1 + 0.5 * normal.y);
    vec3 shine = vec3(0);
    for (int i = 0; i < 2; i++)
    {
        float lit = max(dot(normal, towardsLight[i].xyz), 0);
        vec3 between = normalize(towardsLight[i].xyz + eye);
        light += lightColor[i].rgb * lit;
        shine += lightColor[i].rgb * lit * pow(max(dot(normal, between), 0), sharpness);
    }
    float edge = 1 - front;
    edge *= edge * edge * calm;
    vec3 color = dull * light
        + mirrored * shine * gloss
        + (mirrored + gloss * edge * 0.6) * mix(vec3(0.4), studio(reflect(-eye, normal), roughness), calm) * reflections / 3
        + edge * 0.08 * rim / 3;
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
