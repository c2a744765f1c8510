// Light and smoke: a picture in the colour of its particle, not lit by anything. With HOT the middle burns white.

uniform vec4 _Color;
uniform float _Heat;

#ifdef VERTEX

out vec4 vColor;
out vec2 vUv;

void main()
{
    gl_Position = toScreen((placement() * vec4(aPosition, 1.0)).xyz);
    vColor = aColor * _Color;
    vUv = mainUv();
}

#else

in vec4 vColor;
in vec2 vUv;

void main()
{
    vec4 c = texture(_MainTex, vUv) * vColor;
    c.rgb = mix(c.rgb, vec3(1.0, 0.97, 0.9), _Heat * smoothstep(0.6, 1.0, c.a));
    oColor = c;
}

#endif
