// Afterimages: one colour for the whole figure, brighter toward its edges. With PICTURE the figure's own colours are tinted.

uniform vec4 _color;

#ifdef VERTEX

out vec3 vWorld;
out vec3 vNormal;
out vec2 vUv;
out vec4 vColor;

void main()
{
    mat4 place = placement();
    vWorld = (place * vec4(aPosition, 1.0)).xyz;
    vNormal = mat3(place) * aNormal;
    gl_Position = toScreen(vWorld);
    vUv = mainUv();
    vColor = aColor;
}

#else

in vec3 vWorld;
in vec3 vNormal;
in vec2 vUv;
in vec4 vColor;

void main()
{
    float edge = 1.0 - abs(dot(normalize(vNormal), normalize(uCamera.xyz - vWorld)));
    oColor = _color;
#ifdef PICTURE
    oColor.rgb *= texture(_MainTex, vUv).rgb * vColor.rgb;
#endif
    oColor.rgb += _color.rgb * 0.5 * edge * edge;
    oColor.a *= 0.4 + 0.6 * edge;
#ifdef DEPTH
    oColor = vec4(0.0);     // a first pass that only hides the inner parts
#endif
}

#endif
