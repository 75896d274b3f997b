// Every mesh but the ground and the water.
passed vec4 albedo;        // a: the share of sky light, or the opacity
passed vec4 veil;
#ifndef Unlit
passed vec4 placeAndGloss;
passed vec4 normalAndGlow; // w: 1 glows, -1 ignores shadows
#endif
#ifdef Textured
passed vec2 uv;
#endif
#ifdef Camouflaged
passed vec3 ownPlace;
passed vec3 ownNormal;
passed vec4 paint;         // a: 1 where the surface takes paint
#endif

#ifdef VERTEX
uniform vec4 uMainPlacement;

void main()
{
    vec3 place = movedVertex();
    float finish = normalAndFinish.w;
    float painted = finish > 0.75 || sways() ? 1.0 : 0.0;
    albedo = vertexColour;
#if defined(Unlit) || defined(Overlay)
    albedo *= instancePaint;
#elif defined(Camouflaged)
    ownPlace = position;
    ownNormal = normalAndFinish.xyz;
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
    veil = hazeAt(place);
    gl_Position = viewProjection * vec4(place, 1.0);
}

#else
uniform sampler2D uMain, uMask;
uniform vec4 uMaskScale, uMaskRed, uMaskGreen, uMaskBlue, uHighlight;

#ifdef Camouflaged
// The mask is thrown onto each face along the axis that the face is most square to.
vec3 camouflage()
{
    vec3 facing = abs(ownNormal);
    vec2 at = facing.y > 0.6 ? ownPlace.zx : facing.x > facing.z ? ownPlace.zy : ownPlace.xy;
    vec3 mask = texture(uMask, at * uMaskScale.xy + 0.37).rgb;
    vec3 colour = mix(mix(mix(paint.rgb, uMaskRed.rgb, mask.r), uMaskGreen.rgb, mask.g), uMaskBlue.rgb, mask.b);
    return mix(vec3(1.0), colour * colour, paint.a);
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
#elif defined(Unlit)
    pixel = vec4(albedo.rgb * texel.rgb, 1.0) * (opacity * veil.a);
#elif defined(Overlay)
    pixel = vec4(hazed(lit(albedo.rgb * texel.rgb * texel.rgb, 1.0), veil), 1.0) * opacity;
#else
    vec3 colour = albedo.rgb * texel.rgb * texel.rgb;
#ifdef Camouflaged
    colour *= camouflage();
#endif
    pixel = vec4(hazed(lit(colour, albedo.a), veil), 1.0);
#endif
}
#endif
