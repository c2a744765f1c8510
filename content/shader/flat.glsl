// One colour for the whole figure: afterimages. With PICTURE the figure's own colours are tinted.

uniform vec4 _color;

#ifdef VERTEX

out vec2 vUv;
out vec4 vColor;

void main()
{
    gl_Position = toScreen((placement() * vec4(aPosition, 1.0)).xyz);
    vUv = mainUv();
    vColor = aColor;
}

#else

in vec2 vUv;
in vec4 vColor;

void main()
{
    oColor = _color;
#ifdef PICTURE
    oColor.rgb *= texture(_MainTex, vUv).rgb * vColor.rgb;
#endif
#ifdef DEPTH
    oColor = vec4(0.0);     // a first run that only hides the inner parts
#endif
}

#endif
