// Smoke is a lit ball with an eaten edge and a chip a lit square; fire has little alpha, and so mostly adds light.
passed vec2 corner; // from -1 to 1
passed vec3 traits; // seed (0: an even glow), 1 for light, 1 for a chip
passed vec4 colour;
passed vec4 veil;

#ifdef VERTEX
void main()
{
    corner = vertexUv;
    traits = normalAndFinish.xyz;
    colour = vertexColour;
    veil = hazeAt(position);
    gl_Position = viewProjection * vec4(position, 1.0);
}

#else
uniform vec4 uSunOnScreen;

void main()
{
    float outward = dot(corner, corner);
    float inside = max(1.0 - outward, 0.0);
    float rough = textureLod(uNoise, corner * 0.17 + traits.x * vec2(1.0, 7.0), 1.0).g - 0.5;
    float puff = (1.0 - smoothstep(0.55, 1.0, outward + rough * 1.1)) * min(inside * 8.0, 1.0);
    float opacity = mix(puff, 1.0, traits.z) * colour.a;

    float sunny = smoothstep(-0.5, 0.9, dot(vec3(corner, sqrt(inside)), uSunOnScreen.xyz) + rough * 1.2);
    vec3 light = colour.rgb * colour.rgb * mix(skyLight.rgb * 0.9, sun.rgb * 0.62 + skyLight.rgb * 0.4, sunny);
    vec4 smoke = vec4(hazed(light, veil), 1.0) * opacity;
    vec4 fire = vec4(colour.rgb, 0.45) * min(inside * inside * (1.7 + rough * 2.2 * sign(traits.x)) * colour.a * veil.a, 1.6);
    pixel = mix(smoke, fire, traits.y);
}
#endif
