// Two drifting noises bend the surface, which mirrors the sky; foam lies where it is shallow.
passed vec4 placeAndDepth;
passed vec4 veil;

#ifdef VERTEX
void main()
{
    placeAndDepth = vec4(position, vertexUv.x);
    veil = hazeAt(position);
    gl_Position = viewProjection * vec4(position, 1.0);
}

#else
void main()
{
    vec3 place = placeAndDepth.xyz;
    float depth = placeAndDepth.w;
    vec4 swell = texture(uNoise, place.xz * 0.05 + time * vec2(0.006, 0.004));
    vec4 ripple = texture(uNoise, place.zx * 0.13 - time * vec2(0.009, 0.005));
    vec2 tilt = (swell.rg + ripple.gb - 1.0) * 0.22 / (1.0 + 0.012 * distance(eye, place));
    vec3 normal = normalize(vec3(tilt.x, 1.0, tilt.y)), toEye = normalize(eye - place);
    vec3 mirrored = reflect(-toEye, normal);
    mirrored.y = abs(mirrored.y);

    float mirror = 0.04 + 0.96 * pow4(1.0 - max(dot(normal, toEye), 0.0));
    float sunny = sunlight(place, vec3(0.0, 1.0, 0.0), 0.2);
    vec3 body = mix(shallowWater.rgb, deepWater.rgb, smoothstep(0.3, 3.0, depth)) * (skyLight.rgb + sun.rgb * (0.06 * sunny));
    float flecks = smoothstep(0.5, 0.72, ripple.r); // without them the sun would lie on the water as one white blot
    float glint = sunny * smoothstep(0.965, 0.995, dot(mirrored, toSun)) * flecks * 0.4;
    vec3 light = mix(body, skyColour(mirrored), mirror) + sun.rgb * glint;

    float shore = depth + (swell.b - 0.5) * 0.5 + 0.06 * sin(time * 1.2 + place.x * 0.4);
    float foam = (1.0 - smoothstep(0.06, 0.28, shore)) * 0.85;
    light = mix(light, (sun.rgb * (0.25 * sunny) + skyLight.rgb) * 0.9, foam);
    float cover = smoothstep(0.0, 0.9, depth) * 0.75 + smoothstep(1.0, 3.0, depth) * 0.25 + mirror + foam;
    pixel = vec4(hazed(light, veil), 1.0) * (min(cover, 1.0) * smoothstep(0.0, 0.06, depth));
}
#endif
