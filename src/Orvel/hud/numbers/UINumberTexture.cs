namespace Orvel;

/// <summary>Draws a number from a sheet of digits: 0 to 9, K, M and B, row by row from the upper left.</summary>
public sealed class UINumberTexture : RawImage
{
    public const int NUM_K = 10;
    public const int NUM_M = 11;
    public const int NUM_B = 12;

    /// <summary>The width of one glyph.</summary>
    public int nNumberWidth = 64;

    /// <summary>The gap between two glyphs; below 0 they overlap.</summary>
    public int nCharSpace;

    /// <summary>Columns of the sheet.</summary>
    public int nSplitU = 4;

    /// <summary>Rows of the sheet.</summary>
    public int nSplitV = 4;
    public string sNumString = "";

    [NotData]
    public float fCellU = 0.25f;

    [NotData]
    public float fCellV = 0.25f;

    public string text
    {
        get => sNumString;
        set
        {
            sNumString = value ?? "";
            SetDirty();
        }
    }

    protected override void OnCreated()
    {
        nSplitU = Math.Max(nSplitU, 1);
        nSplitV = Math.Max(nSplitV, 1);
        fCellU = 1f / nSplitU;
        fCellV = 1f / nSplitV;
    }

    protected override void Fill(UiMesh mesh)
    {
        if (!Texture.IsAlive())
            return;

        int count = sNumString.Length;
        float h = Rect.Rect.Height / 2;
        int x = (-(nCharSpace * (count - 1)) - nNumberWidth * count) / 2;
        for (int i = 0; i < count; i++, x += nNumberWidth + nCharSpace)
        {
            int cell = CellOf(sNumString[i]);
            var uv = new Rect(cell % nSplitU * fCellU, (nSplitV - 1 - cell / nSplitU) * fCellV, fCellU, fCellV);
            mesh.Quad(new(x, -h, nNumberWidth, 2 * h), uv, Color);
        }
    }

    static int CellOf(char glyph) =>
        glyph switch
        {
            'K' => NUM_K,
            'M' => NUM_M,
            'B' => NUM_B,
            _ => Math.Clamp(glyph - '0', 0, 15),
        };
}
