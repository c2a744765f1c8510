/*
 * Describes a texture that is split into cells, 4 by 4 by default.
 */
namespace Orvel;

public partial class UINumberTexture
{
    public int nNumberWidth = 64;
    public int nCharSpace;
    public int nSplitU = 4;
    public int nSplitV = 4;
    public string sNumString = "";
    /// <summary>
    /// Matches the default split: 1 / 4 = 0.25.
    /// </summary>
    public float fCellU = 0.25f;
    public float fCellV = 0.25f;
}
