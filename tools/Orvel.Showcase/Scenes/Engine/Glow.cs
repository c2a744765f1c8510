/*
 * Draws the picture through one material to pick out its bright areas, blurs them in two smaller
 * textures, and adds the result to the unchanged source through another. Each blur goes across
 * into one texture and upright back into the other, so the large one always holds the latest
 * state.
 */
using Vorn;

namespace Orvel.Showcase;

/// <summary>Lets bright areas glow beyond their edges.</summary>
sealed class Glow : Component, IImageEffect
{
    readonly RenderTexture large = new(480, 270, 0, true);
    readonly RenderTexture small = new(480, 270, 0, true);
    readonly Material bright = Through("BloomSeparate");
    readonly Material across = Through("GlowHorBlur");
    readonly Material upright = Through("GlowVertBlur");
    readonly Material combine = Through("BloomCombine");

    static Material Through(string name) => new(Shader.Find("PostEffect/" + name));

    public void Apply(Texture source, RenderTexture? output)
    {
        bright.Set(Shader.Id("_Threshold"), 1.9f);
        Draw.Copy(source, large, bright);
        // The blur widens from 1.2 to 2.2 and 3.2.
        for (int i = 0; i < 3; i++)
        {
            across.Set(Shader.Id("_BlurSize"), 1.2f + i);
            upright.Set(Shader.Id("_BlurSize"), 1.2f + i);
            Draw.Copy(large, small, across);
            Draw.Copy(small, large, upright);
        }
        combine.Set(Shader.Id("_BloomTex"), large);
        combine.Set(Shader.Id("_BloomStr"), 0.7f);
        Draw.Copy(source, output, combine);
    }
}
