// Two tones with a crisp border, a rim of light, a dark outline: plain solids look drawn by hand.
// Characters are lit by their materials; with STAGE the scene's own sun, tint and light maps light the surface.
// In the vertex colours alpha says how much of the light a face takes; 0 glows by itself.

uniform vec4 _Color;
uniform float _OutlineW;        // part of the picture's height
uniform vec4 _OutlineColor;
uniform vec4 _LightDir;         // the way the light goes
uniform vec4 _LightColor;
uniform vec4 _LightShadeColor;
uniform vec4 _HiLightColor;
uniform vec4 _RimColor;         // alpha is its strength
uniform float _RimPower;
uniform vec4 _GLOBALLIGHTMAP_COLOR;

#ifdef VERTEX

out vec3 vWorld;
out vec3 vNormal;
out vec2 vUv;
out vec2 vLightUv;
out vec4 vColor;

void main()
{
    mat4 place = placement();
    vWorld = (place * vec4(aPosition, 1.0)).xyz;
    vNormal = mat3(place) * aNormal;
    vUv = mainUv();
    vLightUv = lightUv();
    vColor = aColor;
    gl_Position = toScreen(vWorld);
#ifdef OUTLINE
    // The hull grows on the screen, not in the scene: the line is as thick on a far figure as on a near one.
    vec2 away = (mat3(uView) * (mat3(place) * aHull)).xy;
    float size = length(away);
    if (size > 0.0001) gl_Position.xy += away / size * vec2(uScreen.y * uScreen.z, 1.0) * _OutlineW * 2.0 * gl_Position.w;
#endif
}

#else

in vec3 vWorld;
in vec3 vNormal;
in vec2 vUv;
in vec2 vLightUv;
in vec4 vColor;

void main()
{
    vec3 base = texture(_MainTex, vUv).rgb * vColor.rgb * _Color.rgb;
#ifdef OUTLINE
    oColor = vec4(withFog(mix(_OutlineColor.rgb, base * 0.3, 0.35), vWorld), 1.0);
#else
    vec3 n = normalize(vNormal), eye = normalize(uCamera.xyz - vWorld);
    vec3 dir = _LightDir.xyz, bright = _LightColor.rgb;
#ifdef STAGE
    if (uSunColor.a > 0.0) { dir = uSunDir.xyz; bright = uSunColor.rgb; }
    base *= texture(uLightMap, vLightUv).rgb * _GLOBALLIGHTMAP_COLOR.rgb;
#endif
    vec3 sun = -normalize(dir + vec3(0.0, 0.00001, 0.0));
    float facing = dot(n, sun), lit = smoothstep(-0.04, 0.06, facing);
    // Within a tone a face is a little brighter the more it faces sun and sky: else a step has no edge.
    vec3 color = base * mix(_LightShadeColor.rgb, bright, lit) * (0.92 + 0.08 * facing + 0.05 * n.y);

    for (int i = 0; i < 4; i++)
    {
        vec3 way = uLampPlace[i].xyz - vWorld;
        float near = clamp(1.0 - length(way) / max(uLampPlace[i].w, 0.001), 0.0, 1.0);
        color += base * uLampColor[i].rgb * near * smoothstep(-0.1, 0.3, dot(n, normalize(way)));
    }

    float shine = smoothstep(0.90, 0.93, dot(n, normalize(sun + eye)));
    float rim = smoothstep(0.35, 0.5, pow(1.0 - max(dot(n, eye), 0.0), max(_RimPower, 0.5)));
    color += base * _HiLightColor.rgb * shine * lit + _RimColor.rgb * _RimColor.a * rim * (0.35 + 0.65 * lit);
    oColor = vec4(withFog(mix(base, color, vColor.a), vWorld), 1.0);
#endif
}

#endif
