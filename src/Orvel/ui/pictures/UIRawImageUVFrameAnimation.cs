/*
 * Shows one cell at a time through the image's UV rectangle: OnStep adds the elapsed time, and
 * Advance derives the cell from the total.
 */
namespace Orvel;

/// <summary>Plays the cells of a texture like a flip book, row by row from the upper left.</summary>
public sealed class UIRawImageUVFrameAnimation : Component
{
    public int nTextureSplitX = 1;
    public int nTextureSplitY = 1;
    public float fSecPerFrame = 0.03f;

    RawImage? image;
    int shown;
    float spent;

    protected override void OnCreated()
    {
        image = Node.Get<RawImage>();
        spent = 0;
        Advance(0);
    }

    protected override void OnStep() => Advance(Clock.Delta);

    void Advance(float delta)
    {
        int frames = nTextureSplitX * nTextureSplitY;
        if (!image.IsAlive() || fSecPerFrame <= 0 || frames < 1)
            return;

        spent += delta;
        if (spent >= fSecPerFrame * frames)
            spent = 0;
        // Rounding in the division could otherwise give a cell past the last.
        int frame = Math.Min((int)(spent / fSecPerFrame), frames - 1);
        if (frame == shown)
            return;

        shown = frame;
        var (row, column) = Math.DivRem(frame, nTextureSplitX);
        // V grows upwards, so rows are flipped: in a 4 by 2 grid, frame 5 is row 1, column 1, at
        // (0.25, 0).
        image.Uv = new(
            (float)column / nTextureSplitX,
            (float)(nTextureSplitY - 1 - row) / nTextureSplitY,
            1f / nTextureSplitX,
            1f / nTextureSplitY
        );
    }
}
