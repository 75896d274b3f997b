// A flat copy of a mesh, shifted on screen and brought a little nearer than what it stands on.
#ifdef VERTEX
uniform vec4 uShift;

void main()
{
    vec3 place = movedVertex();
    gl_Position = viewProjection * vec4(mix(place, eye, 0.008), 1.0);
    gl_Position.xy += uShift.xy * gl_Position.w;
}
#else
uniform vec4 uColour;

void main() { pixel = vec4(uColour.rgb * uColour.a, uColour.a); }
#endif
