// Grass, dry grass, dirt, paving and rock. A weight plus noise through a narrow step makes a crisp, painted border.
passed vec4 placeAndPaving;
passed vec4 slopeAndSag; // w: how far a simplified piece may lie below the ground that cast the shadows
passed vec4 cover; // dirt, rock, dryness, share of sky light
passed vec4 veil;

// A software renderer spends most of its time reading textures. Where the vertices are close enough, they carry the
// coarse noise; on plain ground that is farther off the medium one cannot be made out.
#if defined(Close) || (defined(Plain) && defined(Near))
#define CoarseByVertex
passed vec4 coarse;
#endif
const float coarseScale = 0.013;

#ifdef VERTEX
void main()
{
    placeAndPaving = vec4(position, vertexUv.x);
    slopeAndSag = vec4(normalAndFinish.xyz, vertexUv.y);
    cover = vertexColour;
#ifdef CoarseByVertex
    coarse = textureLod(uNoise, position.xz * coarseScale, 2.0);
#endif
    veil = hazeAt(position);
    gl_Position = viewProjection * vec4(position, 1.0);
}

#else
uniform sampler2D uGroundShade;

// Fine noise is thrown onto a slope along the axis that the slope is most square to, or it would be drawn out into fur.
vec2 onSlope(vec3 place, vec3 normal)
{
    vec3 facing = abs(normal);
    return facing.y > max(facing.x, facing.z) ? place.xz : facing.x > facing.z ? place.zy : place.xy;
}

vec3 slabs(vec2 at, vec4 coarse, vec4 medium)
{
    vec2 slab = at / 4.0;
    float shade = fract(sin(dot(floor(slab), vec2(12.9898, 78.233))) * 437.585);
    vec3 colour = paving.rgb * (0.62 + 0.14 * shade + 0.35 * coarse.g + 0.25 * medium.b);
#ifdef Near
    vec2 blur = fwidth(slab) + 0.002;
    vec2 joint = clamp((0.012 - (0.5 - abs(fract(slab) - 0.5))) / blur + 0.5, 0.0, 1.0) * min(0.024 / blur, 1.0);
    colour *= 1.0 - 0.45 * max(joint.x, joint.y);
#endif
    return colour;
}

void main()
{
    vec3 place = placeAndPaving.xyz;
#ifndef CoarseByVertex
    vec4 coarse = texture(uNoise, place.xz * coarseScale);
#endif
#if defined(Plain) && !defined(Near)
    vec4 medium = vec4(0.5);
#else
    vec2 at = onSlope(place, slopeAndSag.xyz);
    vec4 medium = texture(uNoise, at * 0.11);
#endif
    float grain = 0.0;
#if defined(Near) && !defined(Plain)
    grain = texture(uNoise, at * 0.47).a - 0.5;
    medium += grain * 0.35;
#endif
    vec3 colour = mix(grassDark.rgb, grassLight.rgb, smoothstep(0.40, 0.60, coarse.r + (medium.r - 0.5) * 0.45));
    float dry = cover.b + (coarse.g - 0.5) * 0.7 + (medium.g - 0.5) * 0.3;
    colour = mix(colour, dryGrass.rgb, 0.8 * smoothstep(0.50, 0.62, dry));
    vec3 dirt = mix(dirtDark.rgb, dirtLight.rgb, smoothstep(0.35, 0.65, medium.b));
    colour = mix(colour, dirt, smoothstep(0.44, 0.54, cover.r + (medium.r - 0.5) * 0.42));
#ifdef Paved
    colour = mix(colour, slabs(place.xz, coarse, medium), smoothstep(0.47, 0.53, placeAndPaving.w + (medium.g - 0.5) * 0.25));
#endif
    float strata = abs(fract(place.y * 0.215 + coarse.b * 1.1 + medium.g * 0.24) - 0.5);
    vec3 rock = mix(rockDark.rgb, rockLight.rgb, mix(0.5, smoothstep(0.19, 0.31, strata), veil.a * veil.a * veil.a));
    colour = mix(colour, rock, smoothstep(0.46, 0.54, cover.g + (medium.b - 0.5) * 0.35)) * (1.0 + grain * 0.55);

    vec3 normal = normalize(slopeAndSag.xyz);
    float sunShare = texture(uGroundShade, place.xz * groundShade.xy + groundShade.zw).r;
    sunShare *= pastMoving(place + vec3(0.0, slopeAndSag.w, 0.0), normal);
    vec3 light = ambient(normal, cover.a) + sun.rgb * (max(dot(normal, toSun), 0.0) * sunShare);
    pixel = vec4(hazed(colour * light, veil), 1.0);
}
#endif
