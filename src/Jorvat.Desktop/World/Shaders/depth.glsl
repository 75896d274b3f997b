// Fills a shadow map.
#ifdef VERTEX
uniform mat4 uToClip;

void main() { gl_Position = uToClip * vec4(posed(vec4(position, 1.0)), 1.0); }
#else
void main() {}
#endif
