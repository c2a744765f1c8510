// A soft round shadow for a flat square that lies on the ground.

uniform vec4 _Color;

#ifdef VERTEX

out vec2 vUv;

void main()
{
    gl_Position = toScreen((placement() * vec4(aPosition, 1.0)).xyz);
    vUv = aUv * 2.0 - 1.0;
}

#else

in vec2 vUv;

void main() { oColor = vec4(_Color.rgb, _Color.a * (1.0 - smoothstep(0.35, 1.0, length(vUv)))); }

#endif
