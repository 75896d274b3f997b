// Fills what nothing else has covered.
passed vec3 sight;

#ifdef VERTEX
uniform vec4 uForward, uRight, uUp;

void main()
{
    sight = (uForward + uRight * position.x + uUp * position.y).xyz;
    gl_Position = vec4(position.xy, 1.0, 1.0);
}

#else
vec3 withClouds(vec3 light, vec3 direction, float sunward)
{
    vec2 turned = mat2(skyShape.x, skyShape.y, -skyShape.y, skyShape.x) * direction.xz;
    vec2 at = turned / (max(direction.y, 0.0) + 0.12) * 0.16 + vec2(time * 0.0012, 0.0);
#ifdef Plain
    float mass = texture(uNoise, at).g * 0.8 + 0.1;
#else
    float mass = texture(uNoise, at).g * 0.72 + texture(uNoise, at * 3.1 + 0.37).r * 0.28;
#endif
    mass += (skyShape.z - 0.35) * 0.36;
    vec3 sunlit = sun.rgb * 0.24 + skyLight.rgb * 0.75, shaded = skyLight.rgb * 1.15 + hazeCool.rgb * 0.35;
    vec3 cloud = mix(sunlit, shaded, smoothstep(0.58, 0.70, mass) * 0.75) + glow.rgb * (0.5 * pow4(sunward));
    return mix(light, cloud, smoothstep(0.545, 0.60, mass) * smoothstep(0.03, 0.22, direction.y) * 0.92);
}

void main()
{
    vec3 direction = normalize(sight);
    vec3 light = skyColour(direction);
#ifndef Indoor
    float sunward = max(dot(direction, toSun), 0.0);
    light += sun.rgb * 0.36 * (smoothstep(0.9990, 0.9995, sunward) * 6.0 + pow4(pow4(pow4(pow4(sunward)))) * 0.9);
    light = withClouds(light, direction, sunward);
#ifdef SunShafts
    vec3 around = normalize(direction - toSun * sunward);
    float shaft = smoothstep(0.45, 0.75, textureLod(uNoise, around.xy * 0.22 + around.z * 0.13 + time * 0.002, 2.0).b);
    light += glow.rgb * (shaft * pow4(pow4(sunward)) * 0.3);
#endif
#endif
    pixel = vec4(toScreen(light), 1.0);
}
#endif
