// Stands before every shader source. A source has one main() for each half: #ifdef VERTEX ... #else ... #endif.
// It is GLSL 1.40: some machines have no newer one.
// Defined where they are needed: SKIN, MANY_BONES, MAIN_PICTURE, LIGHT_MAP, LAMPS, and LINEAR_FOG or DENSE_FOG.
// Any other uniform is a property of the material, of the renderer's block or of the whole frame, found by its name.

layout(std140) uniform Frame
{
    mat4 uView;
    mat4 uToScreen;
    vec4 uCamera;           // position, seconds since the start
    vec4 uScreen;           // width and height in pixels, and one divided by them
    vec4 uFogColor;
    vec4 uFog;              // linear: how much is seen at the camera, how much less with each metre; dense: the density
    vec4 uSunDir;           // the direction of the light, and the number of lamps
    vec4 uSunColor;
    vec4 uLampPlace[4];     // position, and one divided by the range
    vec4 uLampColor[4];
};

uniform sampler2D _MainTex;
uniform vec4 _MainTex_ST;   // scale, offset

uniform sampler2D uLightMap;
uniform vec4 uLightMapPlace;

#ifdef VERTEX

// So that two programs that draw the same mesh come to exactly the same depth.
invariant gl_Position;

layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec3 aNormal;
layout(location = 2) in vec2 aUv;
layout(location = 3) in vec4 aColor;
layout(location = 4) in vec4 aBones;
layout(location = 5) in vec4 aWeights;
layout(location = 6) in vec3 aHull;     // the normal averaged over all faces that meet here
layout(location = 7) in vec2 aLightUv;

uniform mat4 uWorld;

#ifdef SKIN
layout(std140) uniform Skeleton { vec4 uBones[384]; };      // three rows a bone

mat4 placement()
{
    int at = int(aBones.x) * 3;
    vec4 x = uBones[at], y = uBones[at + 1], z = uBones[at + 2];
#ifdef MANY_BONES
    x *= aWeights.x;
    y *= aWeights.x;
    z *= aWeights.x;
    for (int i = 1; i < 4; i++)
    {
        at = int(aBones[i]) * 3;
        x += uBones[at] * aWeights[i];
        y += uBones[at + 1] * aWeights[i];
        z += uBones[at + 2] * aWeights[i];
    }
#endif
    return transpose(mat4(x, y, z, vec4(0.0, 0.0, 0.0, 1.0)));
}
#else
mat4 placement() { return uWorld; }
#endif

vec4 toScreen(vec3 world) { return uToScreen * vec4(world, 1.0); }

// A triangle that covers the whole output, for shaders that pictures are copied through.
vec4 coverAll(out vec2 uv)
{
    uv = vec2((gl_VertexID << 1) & 2, gl_VertexID & 2);
    return vec4(uv * 2.0 - 1.0, 0.0, 1.0);
}

vec2 lightUv() { return aLightUv * uLightMapPlace.xy + uLightMapPlace.zw; }
vec2 mainUv() { return aUv * _MainTex_ST.xy + _MainTex_ST.zw; }

#else

out vec4 oColor;

// The material's main texture; white where it has none.
vec4 mainPicture(vec2 uv)
{
#ifdef MAIN_PICTURE
    return texture(_MainTex, uv);
#else
    return vec4(1.0);
#endif
}

// The baked light that reaches a surface; white without a light map.
vec3 bakedLight(vec2 uv)
{
#ifdef LIGHT_MAP
    return texture(uLightMap, uv).rgb;
#else
    return vec3(1.0);
#endif
}

vec3 withFog(vec3 color, vec3 world)
{
#if defined(LINEAR_FOG)
    float seen = uFog.x - uFog.y * distance(world, uCamera.xyz);
#elif defined(DENSE_FOG)
    float seen = exp(-uFog.x * distance(world, uCamera.xyz));
#else
    float seen = 1.0;
#endif
    return mix(uFogColor.rgb, color, clamp(seen, 0.0, 1.0));
}

// What the lamps add to a white surface with this normal.
vec3 lampLight(vec3 world, vec3 normal)
{
    vec3 sum = vec3(0.0);
#ifdef LAMPS
    for (int i = 0; i < int(uSunDir.w); i++)
    {
        vec3 way = uLampPlace[i].xyz - world;
        float shorten = inversesqrt(max(dot(way, way), 0.000001));
        float near = clamp(1.0 - dot(way, way) * shorten * uLampPlace[i].w, 0.0, 1.0);
        sum += uLampColor[i].rgb * near * smoothstep(-0.1, 0.3, dot(normal, way) * shorten);
    }
#endif
    return sum;
}

#endif
