// The still shadows on the ground, seen from above and smoothed.
passed vec3 place;
passed vec3 upright;

#ifdef VERTEX
uniform vec4 uPlacement;

void main()
{
    place = position;
    upright = normalAndFinish.xyz;
    gl_Position = vec4((position.xz * uPlacement.xy + uPlacement.zw) * 2.0 - 1.0, 0.0, 1.0);
}

#else
uniform mat4 uToShadows;
uniform vec4 uTexel; // of the shadows, in metres

void main()
{
    vec3 normal = normalize(upright);
    vec3 at = (uToShadows * vec4(place + normal * (0.15 + uTexel.x * 1.2), 1.0)).xyz;

    // Every sample lies on the slope through the place, or the ground would shade itself.
    vec3 along = mat3(uToShadows) * vec3(normal.y, -normal.x, 0.0), across = mat3(uToShadows) * vec3(0.0, -normal.z, normal.y);
    vec2 slope = vec2(along.z, across.z) * inverse(mat2(along.xy, across.xy));
    float share = 0.0;
    for (int i = 0; i < 9; i++)
    {
        vec2 aside = vec2(float(i % 3) - 1.0, float(i / 3) - 1.0) / vec2(textureSize(uStillShadows, 0));
        share += texture(uStillShadows, at + vec3(aside, dot(slope, aside)));
    }
    pixel = vec4(share / 9.0);
}
#endif
