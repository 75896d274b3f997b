// Every mesh but the ground and the water.
passed vec4 albedo;        // a: the share of sky light, or the opacity
passed vec4 veil;
#ifndef Unlit
passed vec4 placeAndGloss;
passed vec4 normalAndGlow; // w: 1 glows, -1 ignores shadows
#endif
#if defined(Textured) || defined(Barrier)
passed vec2 uv;
#endif
#if defined(Camouflaged) || defined(Worn)
passed vec3 ownPlace;
passed vec3 ownNormal;
#endif
#ifdef Camouflaged
passed vec4 paint;         // a: 1 where the surface takes paint
#endif

#ifdef Fading
passed float opacityLeft;
#endif

#ifdef VERTEX
uniform vec4 uMainPlacement;

void main()
{
    vec3 place = movedVertex();
    float finish = normalAndFinish.w;
    float painted = finish > 0.75 || sways() ? 1.0 : 0.0;
    albedo = vertexColour;
#if defined(Camouflaged) || defined(Worn)
    ownPlace = position;
    ownNormal = normalAndFinish.xyz;
#endif
#if defined(Unlit) || defined(Overlay)
    albedo *= instancePaint;
#elif defined(Camouflaged)
    paint = vec4(instancePaint.rgb, painted);
#else
    albedo.rgb *= mix(vec3(1.0), instancePaint.rgb, painted);
#endif

#ifndef Unlit
    vec3 normal = normalize(posed(vec4(normalAndFinish.xyz, 0.0)));
    albedo.rgb = mix(albedo.rgb * albedo.rgb, vec3(0.78, 0.84, 0.93), extras.y * smoothstep(0.25, 0.62, normal.y));
    placeAndGloss = vec4(place, finish > 0.75 ? 0.35 : finish > 0.3 ? 0.55 : 0.0);
    normalAndGlow = vec4(normal, finish < -0.5 ? 1.0 : -extras.z);
#endif
#ifdef Textured
    uv = vertexUv * uMainPlacement.xy + uMainPlacement.zw;
    uv.y = 1.0 - uv.y;
#endif
#ifdef Barrier
    uv = vertexUv;
    albedo.a *= clamp(1.5 - distance(place, eye) / 40.0, 0.0, 1.0);
#endif
#ifdef Fading
    opacityLeft = extras.w;
#endif
    veil = hazeAt(place);
    gl_Position = viewProjection * vec4(place, 1.0);
}

#else
uniform sampler2D uMain, uMask;
uniform vec4 uMaskScale, uMaskRed, uMaskGreen, uMaskBlue, uHighlight;
uniform vec4 uCoat; // polish, wear

#if defined(Camouflaged) || defined(Worn)
// A picture is thrown onto each face along the axis that the face is most square to.
vec2 onFace()
{
    vec3 facing = abs(ownNormal);
    return facing.y > 0.6 ? ownPlace.zx : facing.x > facing.z ? ownPlace.zy : ownPlace.xy;
}
#endif

#ifdef Worn
// Broad stains, streaks that run down the sides, a fine grain, and chips where the surface is glossy.
vec3 worn(vec3 colour)
{
    vec2 at = onFace();
    vec4 broad = texture(uNoise, at * 0.045), fine = texture(uNoise, at * 0.42);
    float streaks = texture(uNoise, at * vec2(0.4, 0.03)).b;
    float stain = mix(streaks, broad.r, abs(ownNormal.y) * 0.5 + 0.5);
    vec3 used = colour * mix(0.62, 1.16, smoothstep(0.28, 0.62, stain)) * (0.8 + 0.4 * fine.g);
    float chips = smoothstep(0.69, 0.72, texture(uNoise, at * 0.9).a * 0.7 + broad.g * 0.36) * step(0.1, placeAndGloss.w);
    return mix(colour, mix(used, vec3(0.07, 0.055, 0.045), chips * 0.8), uCoat.y);
}
#endif

#ifdef Polished
// What a mirror would show: outdoors the sky above the land, indoors a ring of lamps under a dim roof.
vec3 surroundings(vec3 direction)
{
#ifdef Indoor
    float lamps = smoothstep(0.1, 0.9, sin(atan(direction.x, direction.z + 0.0001) * 12.0));
    float ring = smoothstep(0.06, 0.2, direction.y) * (1.0 - smoothstep(0.24, 0.5, direction.y));
    vec3 above = skyLight.rgb * 0.5 + sun.rgb * (1.7 * lamps * ring);
#else
    vec3 above = skyColour(direction) * 0.9;
#endif
    return mix(groundLight.rgb * 0.3, above, smoothstep(-0.06, 0.06, direction.y));
}

// A clear coat over paint, metal and floors: a glint of the sun, and a mirror that is strongest at a glancing angle.
vec3 coated(vec3 light, vec3 normal, vec3 toEye, float sunny, float openness)
{
    float coat = placeAndGloss.w > 0.1 ? 1.0 : smoothstep(0.9, 1.0, normal.y) * 0.55;
    float mirror = (0.05 + 0.5 * pow4(1.0 - max(dot(normal, toEye), 0.0))) * openness;
    float glint = pow(max(dot(normal, normalize(toEye + toSun)), 0.0), 60.0) * sunny;
    vec3 shine = mix(light, surroundings(reflect(-toEye, normal)), mirror) + sun.rgb * (glint * 0.6);
    return mix(light, shine, coat * uCoat.x);
}
#endif

#ifdef Camouflaged
vec3 camouflage()
{
    vec3 mask = texture(uMask, onFace() * uMaskScale.xy + 0.37).rgb;
    vec3 colour = mix(mix(mix(paint.rgb, uMaskRed.rgb, mask.r), uMaskGreen.rgb, mask.g), uMaskBlue.rgb, mask.b);
    return mix(vec3(1.0), colour * colour, paint.a);
}
#endif

#ifdef Barrier
// How much of a place is on lines that are a unit apart. Far away they are thinner than a pixel.
vec2 onLine(vec2 at, float halfWidth)
{
    vec2 pixelWidth = max(fwidth(at), 0.0001);
    vec2 aside = abs(fract(at + 0.5) - 0.5);
    return clamp((halfWidth - aside) / pixelWidth + 0.5, 0.0, 1.0) * min(2.0 * halfWidth / pixelWidth, 1.0);
}

// Bright lines and knots with dark rims, so that they show on snow and sand, and a seam of light along the ground.
vec4 net(vec3 colour)
{
    vec2 thin = onLine(uv, 0.014), broad = onLine(uv, 0.034);
    vec2 toKnot = fract(uv + 0.5) - 0.5;
    float knot = exp(-80.0 * dot(toKnot, toKnot));
    float light = min(max(thin.x, thin.y) + knot + 0.6 * smoothstep(0.27, 0.0, uv.y), 1.0);
    return vec4(mix(colour, vec3(1.0), 0.6 * light * light) * light, max(light, 0.4 * max(broad.x, broad.y)));
}
#endif

#ifndef Unlit
vec3 lamplight(vec3 place, vec3 normal)
{
    vec3 light = vec3(0.0);
#ifdef Lamps
    for (int i = 0; i < 4; i++)
    {
        vec3 toLamp = lampPlaces[i].xyz - place;
        float range = max(length(toLamp), 0.001);
        float reach = max(1.0 - range * lampPlaces[i].w, 0.0);
        light += lampColours[i].rgb * (reach * reach * max(dot(normal, toLamp) / range * 0.8 + 0.2, 0.0));
    }
#endif
    return light;
}

vec3 lit(vec3 colour, float openness)
{
    vec3 place = placeAndGloss.xyz, normal = normalize(normalAndGlow.xyz);
    float sunny = max(dot(normal, toSun), 0.0);
#if !defined(Plain) || defined(Indoor)
    sunny *= max(sunlight(place, normal, 0.02), -normalAndGlow.w);
#endif
    vec3 light = ambient(normal, openness * openness) + sun.rgb * (sunny * mix(0.6, 1.0, openness));
#ifdef Indoor
    // A showroom is also lit from where its visitor stands.
    light += sun.rgb * (0.16 * openness * max(dot(normal, normalize(eye - place)), 0.0));
#endif
    light = colour * (light + lamplight(place, normal) * openness);
#if !defined(Plain) && !defined(Overlay)
    vec3 toEye = normalize(eye - place);
    float gloss = placeAndGloss.w;
    light += sun.rgb * (pow4(pow4(max(dot(normal, normalize(toEye + toSun)), 0.0))) * sunny * gloss * 0.55);

    // A rim of sky light lifts things off the ground behind them.
    float rim = 1.0 - max(dot(normal, toEye), 0.0);
    light += skyLight.rgb * (rim * rim * rim * openness * (0.12 + 0.5 * gloss));
#ifdef Polished
    light = coated(light, normal, toEye, sunny, openness);
#endif
#endif
    light += uHighlight.rgb * uHighlight.rgb * (uHighlight.a * 0.1);
    return mix(light, colour * 3.0, max(normalAndGlow.w, 0.0));
}
#endif

void main()
{
    vec4 texel = vec4(1.0);
#ifdef Textured
    texel = texture(uMain, uv);
#endif
    float opacity = albedo.a * texel.a;
#if defined(Additive)
    pixel = vec4(albedo.rgb * texel.rgb * (opacity * veil.a), 0.0);
#elif defined(Barrier)
    pixel = net(albedo.rgb) * (opacity * veil.a);
#elif defined(Unlit)
    pixel = vec4(albedo.rgb * texel.rgb, 1.0) * (opacity * veil.a);
#elif defined(Overlay)
    pixel = vec4(hazed(lit(albedo.rgb * texel.rgb * texel.rgb, 1.0), veil), 1.0) * opacity;
#else
    vec3 colour = albedo.rgb * texel.rgb * texel.rgb;
#ifdef Camouflaged
    colour *= camouflage();
#endif
#ifdef Worn
    colour = worn(colour);
#endif
    pixel = vec4(hazed(lit(colour, albedo.a), veil), 1.0);
#ifdef Fading
    pixel *= opacityLeft;
#endif
#endif
}
#endif
