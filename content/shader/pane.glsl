// The pieces of a broken picture. The more a piece is turned away from the camera, the more it gleams.
uniform vec4 _Color;

#ifdef VERTEX
out vec2 vUv;
out vec3 vNormal;

void main()
{
    gl_Position = toScreen((placement() * vec4(aPosition, 1.0)).xyz);
    vUv = aUv;
    vNormal = aNormal;
}
#else
in vec2 vUv;
in vec3 vNormal;

void main()
{
    vec3 n = normalize(vNormal);
    vec3 picture = texture(_MainTex, vUv).rgb * (1.0 + 0.8 * n.x);
    oColor = vec4(picture + vec3(0.9, 0.8, 0.6) * 0.7 * (1.0 - abs(n.z)), 1.0) * _Color;
}
#endif
