// Flames, sparks, smoke and trails: the picture, tinted. With ROUND a soft disc takes the picture's place at the edge.

uniform vec4 _Color;

#ifdef VERTEX

out vec2 vUv;
out vec2 vPlace;
out vec4 vColor;

void main()
{
    gl_Position = toScreen((placement() * vec4(aPosition, 1.0)).xyz);
    vUv = mainUv();
    vPlace = aUv * 2.0 - 1.0;
    vColor = aColor * _Color;
}

#else

in vec2 vUv;
in vec2 vPlace;
in vec4 vColor;

void main()
{
    oColor = texture(_MainTex, vUv) * vColor;
#ifdef ROUND
    float edge = 1.0 - min(length(vPlace), 1.0);
    oColor.a *= edge * edge * (3.0 - 2.0 * edge);
#endif
}

#endif
