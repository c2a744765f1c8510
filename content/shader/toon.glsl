// Characters and props: two tones with a crisp border, a rim of light, a dark outline.
// In the vertex colours alpha says how much a face is lit; 0 glows by itself.

uniform vec4 _Color;
uniform float _OutlineW;        // part of the picture's height
uniform vec4 _OutlineColor;
uniform vec4 _LightDir;         // the way the light goes
uniform vec4 _LightColor;
uniform vec4 _LightShadeColor;
uniform vec4 _HiLightColor;
uniform vec4 _RimColor;
uniform float _RimPower;

#ifdef VERTEX

out vec3 vWorld;
out vec3 vNormal;
out vec2 vUv;
out vec4 vColor;

void main()
{
    mat4 place = placement();
    vec4 world = place * vec4(aPosition, 1.0);
    vWorld = world.xyz;
    vNormal = mat3(place) * aNormal;
    vUv = mainUv();
    vColor = aColor;
    gl_Position = toScreen(vWorld);
#ifdef OUTLINE
    // The hull is pushed out on the screen, so the line is as thick on a far figure as on a near one.
    vec2 out2 = (mat3(uProjection) * (mat3(uView) * (mat3(place) * aHull))).xy;
    float far = length(out2);
    if (far > 0.0001) gl_Position.xy += out2 / far * vec2(uScreen.y * uScreen.z, 1.0) * _OutlineW * 2.0 * gl_Position.w;
#endif
}

#else

in vec3 vWorld;
in vec3 vNormal;
in vec2 vUv;
in vec4 vColor;

void main()
{
    vec3 base = texture(_MainTex, vUv).rgb * vColor.rgb * _Color.rgb;
#ifdef OUTLINE
    oColor = vec4(withFog(mix(_OutlineColor.rgb, base * 0.3, 0.35), vWorld), 1.0);
#else
    vec3 n = normalize(vNormal);
    vec3 eye = normalize(uCamera.xyz - vWorld);
    vec3 sun = -normalize(_LightDir.xyz + vec3(0.0, 0.00001, 0.0));
    float facing = dot(n, sun);
    float lit = smoothstep(-0.04, 0.06, facing);
    vec3 light = mix(_LightShadeColor.rgb, _LightColor.rgb, lit);
    light *= 0.9 + 0.1 * n.y;                               // the ground gives little light back

    float shine = smoothstep(0.90, 0.93, dot(n, normalize(sun + eye)));
    float edge = pow(1.0 - max(dot(n, eye), 0.0), max(_RimPower, 0.5));
    float rim = smoothstep(0.35, 0.5, edge) * (0.35 + 0.65 * lit);

    vec3 color = base * light;
    for (int i = 0; i < 4; i++)
    {
        vec3 way = uLampPlace[i].xyz - vWorld;
        float near = clamp(1.0 - length(way) / max(uLampPlace[i].w, 0.001), 0.0, 1.0);
        color += base * uLampColor[i].rgb * near * smoothstep(-0.1, 0.3, dot(n, normalize(way)));
    }
    color += base * _HiLightColor.rgb * shine * lit + _RimColor.rgb * _RimColor.a * rim;
    color = mix(base, color, vColor.a);
    oColor = vec4(withFog(color, vWorld), 1.0);
#endif
}

#endif
