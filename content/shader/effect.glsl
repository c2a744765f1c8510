// Light and smoke: a texture in the colour of its particle, not lit by anything. Where it is dense, _Heat turns it
// white. With ROUND only a soft disc of the texture shows.

uniform vec4 _Color;
uniform float _Heat;

#ifdef VERTEX

out vec4 vColor;
out vec2 vUv;
out vec2 vPlace;

void main()
{
    gl_Position = toScreen((placement() * vec4(aPosition, 1.0)).xyz);
    vColor = aColor * _Color;
    vUv = mainUv();
    vPlace = aUv * 2.0 - 1.0;
}

#else

in vec4 vColor;
in vec2 vUv;
in vec2 vPlace;

void main()
{
    vec4 c = texture(_MainTex, vUv) * vColor;
#ifdef ROUND
    float edge = 1.0 - min(length(vPlace), 1.0);
    c.a *= edge * edge * (3.0 - 2.0 * edge);
#endif
    c.rgb = mix(c.rgb, vec3(1.0, 0.97, 0.9), _Heat * smoothstep(0.6, 1.0, c.a));
    oColor = c;
}

#endif
