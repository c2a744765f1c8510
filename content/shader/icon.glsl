// Icons that turn grey: the tint's green says how colourful the icon is, its blue how bright, its alpha how opaque.

#ifdef VERTEX

out vec2 vUv;
out vec4 vTint;

void main()
{
    gl_Position = toScreen((placement() * vec4(aPosition, 1.0)).xyz);
    vUv = mainUv();
    vTint = aColor;
}

#else

in vec2 vUv;
in vec4 vTint;

void main()
{
    vec4 c = texture(_MainTex, vUv);
    oColor = vec4(mix(vec3(dot(c.rgb, vec3(0.3, 0.6, 0.1))), c.rgb, vTint.g) * vTint.b, c.a * vTint.a);
}

#endif
