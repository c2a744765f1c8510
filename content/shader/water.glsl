// A river at night: dark waves, and the lanterns of its banks drawn out to trembling streaks.
uniform vec4 _Color;
uniform vec4 _SkyColor;
uniform vec4 _GlintColor;

#ifdef VERTEX
out vec3 vWorld;

void main()
{
    vWorld = (placement() * vec4(aPosition, 1.0)).xyz;
    gl_Position = toScreen(vWorld);
}
#else
in vec3 vWorld;

void main()
{
    float time = uCamera.w;
    float sway = sin(vWorld.x * 1.3 + vWorld.z * 2.0 + time * 0.9) + 0.6 * sin(vWorld.x * 3.1 - time * 1.3);
    float wave = sin(vWorld.z * 7.0 + sway * 1.6 + time * 1.7);
    float streak = pow(max(0.5 + 0.5 * sin(vWorld.x * 4.19 + 0.5 * sin(vWorld.z * 3.0 + time)), 0.0), 3.0);
    float nearLanterns = smoothstep(-6.0, 7.0, vWorld.z);
    vec3 color = mix(_Color.rgb, _SkyColor.rgb, 0.35 * smoothstep(0.5, 0.7, wave) + 0.4 * nearLanterns);
    color = mix(color, _GlintColor.rgb, smoothstep(0.62, 0.8, wave * streak) * (0.12 + 0.68 * nearLanterns));
    oColor = vec4(withFog(color, vWorld), 1.0);
}
#endif
