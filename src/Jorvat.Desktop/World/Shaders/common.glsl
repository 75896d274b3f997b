// Goes before every shader. Each file holds both stages; "passed" marks what the first hands to the second.

layout(std140) uniform Frame
{
    mat4 viewProjection, toMovingShadows, toStillShadows;
    vec4 eyeAndTime;
    vec4 toSunAndOcclusion; // w: 1 deepens the baked occlusion
    vec4 screen;            // 1 / size in pixels; a texel of the moving and of the still shadows in metres
    vec4 skyShape;          // cosine and sine of the clouds' turn, cloud cover
    vec4 haze;              // start, density, fall-off with height, exposure
    vec4 groundShade;       // from x and z to a place on it: scales, then offsets
    vec4 sun, skyLight, groundLight, zenith, midSky, hazeWarm, hazeCool, glow;
    vec4 grassDark, grassLight, dryGrass, dirtDark, dirtLight, rockDark, rockLight, paving, shallowWater, deepWater;
    vec4 lampPlaces[4];     // w: 1 / range
    vec4 lampColours[4];
};
uniform sampler2D uNoise;
#define eye eyeAndTime.xyz
#define time eyeAndTime.w
#define toSun toSunAndOcclusion.xyz

float pow4(float x) { x *= x; return x * x; }

// The haze is warm towards the sun and blue away from it.
vec3 skyColour(vec3 direction)
{
    float height = max(direction.y, 0.0);
    vec3 colour = mix(hazeCool.rgb, hazeWarm.rgb, dot(direction.xz, toSun.xz) * 0.6 + 0.5);
    colour = mix(colour, midSky.rgb, smoothstep(0.0, 0.18, height));
    colour = mix(colour, zenith.rgb, smoothstep(0.10, 0.62, height));
    return colour + glow.rgb * (0.3 * pow4(max(dot(direction, toSun), 0.0)) * (1.0 - smoothstep(0.0, 0.6, height)));
}

#ifdef VERTEX

layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normalAndFinish;
layout(location = 2) in vec4 vertexColour;
layout(location = 3) in vec4 travelAndMotion;
layout(location = 4) in vec2 vertexUv;
layout(location = 5) in vec4 rowX;
layout(location = 6) in vec4 rowY;
layout(location = 7) in vec4 rowZ;
layout(location = 8) in vec4 instancePaint;
layout(location = 9) in vec4 extras; // track phase, snow, 1 to ignore shadows, opacity while fading

bool sways() { return travelAndMotion.w > 0.2 && travelAndMotion.w < 0.6; }

vec3 posed(vec4 local) { return vec3(dot(rowX, local), dot(rowY, local), dot(rowZ, local)); }

vec3 movedVertex()
{
    float swing = abs(fract(time * 0.27 + rowX.w * 0.033 + rowZ.w * 0.027) * 2.0 - 1.0);
    float sway = smoothstep(0.0, 1.0, swing) * 2.0 - 1.0;
    float share = travelAndMotion.w > 0.6 ? extras.x : sways() ? sway : 0.0;
    return posed(vec4(position + travelAndMotion.xyz * (0.5 * share), 1.0));
}

// rgb: the light that the haze adds; a: what is left of the surface.
vec4 hazeAt(vec3 place)
{
    vec3 away = place - eye;
    float range = max(length(away), 0.001);
    float low = exp(-max(place.y + 2.0, 0.0) * haze.z);
    float left = exp(-max(range - haze.x, 0.0) * haze.y * mix(0.55, 1.0, low));
    return vec4(skyColour(vec3(away.x / range, 0.035, away.z / range)) * (1.0 - left), left);
}

#else

uniform sampler2DShadow uMovingShadows, uStillShadows;
out vec4 pixel;

// A filmic curve, a little more colour, then gamma 2.
vec3 toScreen(vec3 light)
{
    vec3 c = light * haze.w;
    c = (c * (2.51 * c + 0.03)) / (c * (2.43 * c + 0.59) + 0.14);
    c = sqrt(clamp(mix(vec3(dot(c, vec3(0.25, 0.62, 0.13))), c, 1.06), 0.0, 1.0));
#ifdef Graded
    vec2 aside = gl_FragCoord.xy * screen.xy - 0.5;
    c = mix(c, c * c * (3.0 - 2.0 * c), 0.16) * (1.0 - 0.36 * dot(aside, aside));
#endif
    return c;
}

vec3 hazed(vec3 light, vec4 veil) { return toScreen(light * veil.a + veil.rgb); }

float shadowOf(sampler2DShadow map, mat4 toMap, vec3 place)
{
    vec3 at = (toMap * vec4(place, 1.0)).xyz;
#if defined(SoftShadows) || defined(Close)
    vec3 d = vec3(0.8, 0.32, 0.0) / float(textureSize(map, 0).x);
    vec3 e = vec3(d.y, -d.x, 0.0);
    return 0.25 * (texture(map, at + d) + texture(map, at - d) + texture(map, at + e) + texture(map, at - e));
#else
    return texture(map, at);
#endif
}

// What moving things let through. The place is lifted off its surface so that it does not shade itself.
float pastMoving(vec3 place, vec3 normal)
{
#ifdef MovingShadows
    return shadowOf(uMovingShadows, toMovingShadows, place + normal * (0.02 + screen.z * 1.2));
#else
    return 1.0;
#endif
}

// The share of sunlight at a place.
float sunlight(vec3 place, vec3 normal, float stillLift)
{
    return shadowOf(uStillShadows, toStillShadows, place + normal * (stillLift + screen.w * 1.2)) * pastMoving(place, normal);
}

vec3 ambient(vec3 normal, float openness)
{
    return mix(groundLight.rgb, skyLight.rgb, normal.y * 0.5 + 0.5) * openness * mix(1.0, openness, 0.6 * toSunAndOcclusion.w);
}

#endif
