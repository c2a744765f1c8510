// Post effects: a camera's rendered frame goes through here on its way to the screen or to a blurred background.

uniform vec4 _MainTex_TexelSize;    // one divided by width and height, width, height
uniform float _BlurSize;            // a fraction of the frame; with TEXELS in texels
uniform float _Threshold;           // the sum of red, green and blue from which a colour glows
uniform float _SrcStr;
uniform float _BloomStr;
uniform sampler2D _BloomTex;
uniform sampler2D _DistortTex;      // where pixels are taken from: red right, green up, 0.5 neither; alpha says how far
uniform float _Strength;

#ifdef VERTEX

out vec2 vUv;

void main() { gl_Position = coverAll(vUv); }

#else

in vec2 vUv;

vec4 blur(vec2 way)
{
#ifdef TEXELS
    way *= _MainTex_TexelSize.xy * _BlurSize;
#else
    way *= _BlurSize * 0.25;
#endif
    vec4 sum = texture(_MainTex, vUv) * 0.204;
    sum += (texture(_MainTex, vUv + way) + texture(_MainTex, vUv - way)) * 0.180;
    sum += (texture(_MainTex, vUv + way * 2.0) + texture(_MainTex, vUv - way * 2.0)) * 0.124;
    sum += (texture(_MainTex, vUv + way * 3.0) + texture(_MainTex, vUv - way * 3.0)) * 0.066;
    return sum + (texture(_MainTex, vUv + way * 4.0) + texture(_MainTex, vUv - way * 4.0)) * 0.028;
}

void main()
{
    oColor = texture(_MainTex, vUv);
#if defined(SHRINK)
    vec2 t = _MainTex_TexelSize.xy;
    oColor = (texture(_MainTex, vUv + t) + texture(_MainTex, vUv - t) + texture(_MainTex, vUv + t * vec2(1, -1)) + texture(_MainTex, vUv + t * vec2(-1, 1))) * 0.25;
#elif defined(ACROSS)
    oColor = blur(vec2(1, 0));
#elif defined(UPRIGHT)
    oColor = blur(vec2(0, 1));
#elif defined(BRIGHT)
    float sum = oColor.r + oColor.g + oColor.b;
    oColor.rgb *= max(sum - _Threshold, 0.0) / max(sum, 0.001);
#elif defined(COMBINE)
    oColor.rgb = oColor.rgb * _SrcStr + texture(_BloomTex, vUv).rgb * _BloomStr;
#elif defined(DISTORT)
    vec4 push = texture(_DistortTex, vUv);
    oColor = texture(_MainTex, vUv + (push.rg - 0.5) * push.a * _Strength);
#endif
}

#endif
