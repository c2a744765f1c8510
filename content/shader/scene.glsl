// Scenery in two tones with a crisp border, lit by the scene's own sun, lamps, tint and light maps. It is matt, and
// fills the screen: so both tones are mixed at the vertices, and a pixel only chooses between them.
// In the vertex colours alpha says how much of the light a face takes; 0 glows by itself.
//
// With CLEAR it is transparent; a pass with DEPTH before that draws nothing to be seen, but hides the inner parts.

uniform vec4 _Color;
uniform vec4 _LightDir;         // the direction of the light, where the scene has no sun
uniform vec4 _LightColor;
uniform vec4 _LightShadeColor;
uniform vec4 _GLOBALLIGHTMAP_COLOR;

#ifdef VERTEX

out vec3 vWorld;
out vec3 vNormal;
out vec3 vTaking;       // what is left of white light on this surface
out vec3 vBright;
out vec3 vShade;
out float vFacing;      // how much it faces the sun
out vec2 vUv;
out vec3 vLight;        // the position in the light map, and how much that counts

void main()
{
    mat4 place = placement();
    vWorld = (place * vec4(aPosition, 1.0)).xyz;
    vNormal = normalize(mat3(place) * aNormal);
    vUv = mainUv();
    vLight = vec3(lightUv(), aColor.a);
    gl_Position = toScreen(vWorld);

    bool hasSun = uSunColor.a > 0.0;
    vFacing = -dot(vNormal, normalize((hasSun ? uSunDir : _LightDir).xyz + vec3(0.0, 0.00001, 0.0)));
    // Within a tone a face is a little brighter the more it faces sun and sky: else a step has no edge.
    float tone = 0.92 + 0.08 * vFacing + 0.05 * vNormal.y;
    vec3 base = aColor.rgb * _Color.rgb * _GLOBALLIGHTMAP_COLOR.rgb;
    vTaking = base * aColor.a;
    vBright = mix(base, base * (hasSun ? uSunColor : _LightColor).rgb * tone, aColor.a);
    vShade = mix(base, base * _LightShadeColor.rgb * tone, aColor.a);
}

#else

in vec3 vWorld;
in vec3 vNormal;
in vec3 vTaking;
in vec3 vBright;
in vec3 vShade;
in float vFacing;
in vec2 vUv;
in vec3 vLight;

void main()
{
#ifdef DEPTH
    oColor = vec4(0.0);
#else
    vec3 color = mix(vShade, vBright, smoothstep(-0.04, 0.06, vFacing)) + vTaking * lampLight(vWorld, vNormal);
    color *= mainPicture(vUv).rgb * mix(vec3(1.0), bakedLight(vLight.xy), vLight.z);
    oColor = vec4(withFog(color, vWorld), 1.0);
#ifdef CLEAR
    oColor.a = _Color.a;
#endif
#endif
}

#endif
