// A smooth floor: it mirrors what stands on it, the more the flatter one looks along it, and fades into the room.
// From below there is none.

centroid in vec2 uv;
centroid in vec4 tint;
centroid in vec3 fromEye;
out vec4 pixel;

uniform sampler2D mainTexture;
uniform sampler2D reflection;

// From the floor's own place to where its mirror image lies in the picture.
uniform mat4 reflectionPlace;
uniform float tiles = 4;

void main()
{
    if (fromEye.y > 0) discard;
    vec2 place = uv - 0.5;
    vec4 mirrored = reflectionPlace * vec4(place.x, 0, place.y, 1);
    vec3 image = texture(reflection, mirrored.xy / mirrored.w).rgb;
    vec3 ground = texture(mainTexture, uv * tiles).rgb * tint.rgb;
    float flatness = 1 - abs(normalize(fromEye).y);
    float strength = 0.18 + 0.5 * flatness * flatness;
    pixel = vec4(mix(ground, image, strength), tint.a * (1 - smoothstep(0.12, 0.5, length(place))));
}
