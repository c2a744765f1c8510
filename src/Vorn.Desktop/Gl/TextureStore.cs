using System.Runtime.CompilerServices;
using static Vorn.Desktop.GlName;

namespace Vorn.Desktop;

/// <summary>
/// Keeps the graphics card's copies of textures. Colours are blended just as they are stored and shown, without a
/// conversion to linear light.
/// </summary>
sealed unsafe class TextureStore(Targets targets)
{
    readonly ConditionalWeakTable<Texture, GpuTexture> copies = [];

    public void Bind(Texture? texture, int unit)
    {
        // The unit must be chosen first: to send a changed texture to the card, Id binds it to the chosen unit. On any
        // other unit, it would replace the texture there.
        Gl.ActiveTexture(GL_TEXTURE0 + (uint)unit);
        Gl.BindTexture(GL_TEXTURE_2D, Id(texture.IsAlive() ? texture : Texture.White));
    }

    uint Id(Texture texture)
    {
        if (texture is RenderTexture target)
            return targets.ColorOf(target) is > 0 and var color ? color : Id(Texture.Black);

        if (!copies.TryGetValue(texture, out GpuTexture? copy))
        {
            copy = new GpuTexture();
            copies.Add(texture, copy);
        }
        if (copy.Version != texture.Version)
            copy.Take(texture);
        copy.SetEdges(texture);
        return copy.Id;
    }

    public void Forget(Texture texture)
    {
        if (!copies.TryGetValue(texture, out GpuTexture? copy))
            return;

        copies.Remove(texture);
        copy.Free();
    }
}
