// Two tones with a crisp border, a rim of light, a dark outline: plain solids look drawn by hand.
// A character's sunlight comes from its material. What does not change much over a figure is calculated at its vertices.
// In the vertex colours alpha says how much of the light a surface takes; 0 glows by itself. With 2 added to it, the
// surface has no outline.
//
// Each thing that can happen to a character has a define: TINT, SOLID, RIM, DISSOLVE, DISSOLVE_TEX, DISSOLVE_Y and
// CLEAR. Before CLEAR, a pass with DEPTH draws nothing to be seen, but hides the inner parts.

uniform vec4 _Color;
uniform float _OutlineW;        // a fraction of the screen's height
uniform vec4 _OutlineColor;
uniform vec4 _LightDir;         // the direction of the light
uniform vec4 _LightColor;
uniform vec4 _LightShadeColor;
uniform vec4 _HiLightColor;
uniform vec4 _RimColor;         // alpha is its strength, except with RIM
uniform float _RimPower;
uniform vec4 _ColorAdd;
uniform vec4 _GlowColor;        // of the edge that is being eaten
uniform float _ColorCutoff;     // 0 whole, 1 gone
uniform sampler2D _DisTex;
uniform float _WYOrigin, _WYMin, _WYMax, _WYBoarder;

#ifdef VERTEX

out vec3 vWorld;
out vec3 vNormal;
out vec3 vRest;
out vec2 vUv;
out vec4 vColor;
flat out vec3 vSun;     // the direction to the light
out vec3 vEye;          // the direction to the camera
out vec3 vGleam;        // the normal of a mirror that would show the light

void main()
{
    mat4 place = placement();
    vWorld = (place * vec4(aPosition, 1.0)).xyz;
    vNormal = mat3(place) * aNormal;
    vRest = aPosition;
    vUv = mainUv();
    bool isUnlined = aColor.a >= 2.0;
    vColor = vec4(aColor.rgb, isUnlined ? aColor.a - 2.0 : aColor.a);
    vSun = -normalize(_LightDir.xyz + vec3(0.0, 0.00001, 0.0));
    vEye = normalize(uCamera.xyz - vWorld);
    vGleam = normalize(vSun + vEye);
    gl_Position = toScreen(vWorld);
#ifdef OUTLINE
    // The hull grows on the screen, not in the scene: the line is as thick on a far figure as on a near one.
    vec2 away = (mat3(uView) * (mat3(place) * aHull)).xy;
    float size = length(away);
    if (size > 0.0001 && !isUnlined)
        gl_Position.xy += away / size * vec2(uScreen.y * uScreen.z, 1.0) * _OutlineW * 2.0 * gl_Position.w;
#endif
}

#else

in vec3 vWorld;
in vec3 vNormal;
in vec3 vRest;
in vec2 vUv;
in vec4 vColor;
flat in vec3 vSun;
in vec3 vEye;
in vec3 vGleam;

float cell(vec3 p) { return fract(sin(dot(p, vec3(12.99, 78.23, 37.72))) * 43758.5); }

// Soft spots that stay where they are on a moving body.
float spots(vec3 p)
{
    vec3 i = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    vec4 low = vec4(cell(i), cell(i + vec3(1, 0, 0)), cell(i + vec3(0, 1, 0)), cell(i + vec3(1, 1, 0)));
    vec4 high = vec4(cell(i + vec3(0, 0, 1)), cell(i + vec3(1, 0, 1)), cell(i + vec3(0, 1, 1)), cell(i + vec3(1, 1, 1)));
    vec4 z = mix(low, high, f.z);
    vec2 y = mix(z.xy, z.zw, f.y);
    return mix(y.x, y.y, f.x);
}

// How much of the surface is left here: below 0 nothing, near 0 the glowing edge.
float rest()
{
#if defined(DISSOLVE)
    return spots(vRest * 9.0) * 0.98 + 0.01 - _ColorCutoff;
#elif defined(DISSOLVE_TEX)
    return texture(_DisTex, vUv).r * 0.98 + 0.01 - _ColorCutoff;
#elif defined(DISSOLVE_Y)
    float y = vWorld.y - _WYOrigin;
    return min(y - _WYMin, _WYMax - y) / max(_WYBoarder, 0.001) * 0.1;
#else
    return 1.0;
#endif
}

void main()
{
    float left = rest();
#if defined(OUTLINE) && (defined(DISSOLVE) || defined(DISSOLVE_TEX))
    if (_ColorCutoff > 0.0) left -= 0.14;       // else the far side draws black lines into every hole
#endif
    if (left < 0.0) discard;
    vec3 base = mainPicture(vUv).rgb * vColor.rgb;
#if defined(SOLID)
    base = _Color.rgb;
#elif !defined(TINT) && !defined(DISSOLVE_Y)
    base *= _Color.rgb;
#endif

#ifdef OUTLINE
    vec3 color = mix(_OutlineColor.rgb, base * 0.3, 0.35);
#else
    vec3 n = normalize(vNormal);
    float facing = dot(n, vSun), lit = smoothstep(-0.04, 0.06, facing);
    // Within a tone a face is a little brighter the more it faces sun and sky: else a step has no edge.
    vec3 color = base * mix(_LightShadeColor.rgb, _LightColor.rgb, lit) * (0.92 + 0.08 * facing + 0.05 * n.y);
    color += base * lampLight(vWorld, n);

    float shine = smoothstep(0.90, 0.93, dot(n, vGleam));
    float edge = pow(clamp(1.0 - dot(n, vEye), 0.0, 1.0), max(_RimPower, 0.5));
    color += base * _HiLightColor.rgb * shine * lit;
#ifdef RIM
    color += _RimColor.rgb * edge;
#else
    color += _RimColor.rgb * _RimColor.a * smoothstep(0.35, 0.5, edge) * (0.35 + 0.65 * lit);
#endif
    color = mix(base, color, vColor.a);
#endif

#if defined(TINT) && !defined(OUTLINE)
    float gray = dot(color, vec3(0.3, 0.6, 0.1));
    color = mix(color, _Color.rgb * (0.85 + gray * 0.8), _Color.a * 0.85);      // a flash: bright all over, with a rest of its form
#endif
#if defined(DISSOLVE_Y)
    color = mix(color, _Color.rgb, 1.0 - smoothstep(0.0, 0.1, left));
#elif defined(DISSOLVE) || defined(DISSOLVE_TEX)
    color = mix(color, _GlowColor.rgb, _ColorCutoff > 0.0 ? 1.0 - smoothstep(0.04, 0.13, left) : 0.0);
#endif
    oColor = vec4(withFog(color, vWorld), 1.0);
#ifdef CLEAR
    oColor = vec4(oColor.rgb + _ColorAdd.rgb, _Color.a);
#endif
#ifdef DEPTH
    oColor = vec4(0.0);
#endif
}

#endif
