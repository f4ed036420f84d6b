// Parts that one sees through: clear where they face the eye, dense at their outline.

centroid in vec4 tint;
centroid in vec3 fromEye;
centroid in vec3 facing;
out vec4 pixel;

uniform float pulse = 0;

void main()
{
    float edge = 1 - abs(dot(normalize(facing), normalize(fromEye)));
#if defined(SHINE)
    // Added to what is behind, so that each wall counts.
    pixel = vec4(tint.rgb * (1 + 5 * edge * edge + pulse), tint.a);
#else
#if defined(TINT)
    float dense = 0.14 + 0.6 * edge + 0.2 * pulse;
#elif defined(FAINT)
    float dense = 0.08 + 0.2 * edge;
#else
    float dense = 0.1 + 0.6 * edge * edge;
#endif
#if defined(TINT)
    vec3 color = mix(tint.rgb, vec3(0.55, 1, 0.7), 0.45);
#else
    vec3 color = tint.rgb;
#endif
    pixel = vec4(color * (0.8 + 0.4 * edge), tint.a * min(dense, 1));
#endif
}
