// Solid parts of a model, in the light of a studio: two lamps, a bright ceiling, a dark horizon, a floor.

in vec2 uv;
in vec4 tint;
in vec3 fromEye;
in vec3 facing;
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

// What a ball would mirror in this direction; rough ones blur it.
vec3 studio(vec3 direction, float blur)
{
    float soft = 0.05 + 0.9 * blur;
    float ceiling = smoothstep(0.4 - soft, 0.4 + soft, direction.y);
    float ground = smoothstep(soft * 0.6, -soft, direction.y);
    return vec3(0.14) + vec3(0.86, 0.9, 0.95) * ceiling + vec3(0.26, 0.24, 0.22) * ground;
}

void main()
{
    vec3 normal = normalize(facing);
    vec3 eye = normalize(-fromEye);
    float front = max(dot(normal, eye), 0);

#ifdef PAINT
    vec4 surface = vec4(tint.rgb * fill, 1);
#else
    vec4 surface = texture(mainTexture, uv) * tint;
#endif
    vec3 mirrored = mix(vec3(0.04), surface.rgb, metallic);
    vec3 dull = surface.rgb * (1 - metallic * 0.75);
    float gloss = 1 - roughness;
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
    edge *= edge * edge;
    vec3 color = dull * light
        + mirrored * shine * (0.3 + gloss)
        + (mirrored + gloss * edge * 0.6) * studio(reflect(-eye, normal), roughness) * reflections / 3
        + edge * 0.08 * rim / 3;
#ifndef PAINT
    // A marked part glows in green, and one still sees its shape.
    float grey = dot(color, vec3(0.3, 0.59, 0.11));
    if (highlight) color = mix(color, vec3(0.3, 1, 0.35) * (0.15 + 0.75 * grey), 0.6 + 0.4 * pulse);
#endif
    pixel = vec4(color, 1);
}
