namespace Orvel;

/// <summary>
/// Lies over a bar of life and shows what was just lost: each loss is a bright strip that fades and then slides away.
/// Lengths count in bars: 2.3 is the third bar at 30 %.
/// </summary>
public class UIHPDecRectList : Image
{
    public struct DecRect
    {
        public float mMin;
        public float mMax;

        /// <summary><see cref="mMin"/> within its bar, from 0 to 1.</summary>
        public float mMinFrac;

        /// <summary><see cref="mMax"/> within its bar.</summary>
        public float mMaxFrac;

        /// <summary>Seconds since the loss.</summary>
        public float mTime;
    }

    public const int HP_BAR_TYPE_COUNT = 5;
    public const int MAX_BARS = 10;
    public const int MAX_SEGS = 100;
    const float Shortest = 0.001f;
    const float JustBelow = 0.0001f;

    /// <summary>Whether the bar starts at its right end, and so fills to the left.</summary>
    public bool mRightZero;

    /// <summary>Seconds that a strip keeps <see cref="mColorBegin"/>.</summary>
    public float mBeforeFadeTime = 0.1f;

    /// <summary>Seconds in which a strip fades, after <see cref="mBeforeFadeTime"/>.</summary>
    public float mFadeTime = 0.6f;

    /// <summary>Seconds that a faded strip waits before it slides away.</summary>
    public float mAfterFadeTime;

    /// <summary>The lowest speed at which a strip slides, in bars a second.</summary>
    public float mSlipSpeed = 1;
    public Color mColorBegin = Color.White;

    /// <summary>The colours to which strips fade. Each bar has one; they are used in turn.</summary>
    public Color[] mColorFadeEnd =
    [
        new(0.5f, 0.3f, 0.2f, 0.5f),
        new(0.5f, 0.4f, 0.2f, 0.5f),
        new(0.3f, 0.5f, 0.1f, 0.5f),
        new(0.1f, 0.3f, 0.5f, 0.5f),
        new(0.5f, 0.1f, 0.6f, 0.5f),
    ];

    /// <summary>Oldest first.</summary>
    [NotData]
    public readonly List<DecRect> mListRect = [];

    public bool RightZero
    {
        get => mRightZero;
        set => mRightZero = value;
    }

    protected override void OnEnabled() => Clear();

    protected override void OnStep() => DoStep();

    /// <summary>
    /// Slides the oldest strip away after it has faded and waited. The longer the strips are in total, the faster it
    /// slides.
    /// </summary>
    protected virtual void DoStep()
    {
        if (mListRect.Count == 0)
            return;

        float waiting = 0;
        for (int i = 0; i < mListRect.Count; i++)
        {
            var strip = mListRect[i];
            strip.mTime += Clock.Delta;
            mListRect[i] = strip;
            waiting += strip.mMax - strip.mMin;
        }
        var oldest = mListRect[0];
        if (oldest.mTime > mBeforeFadeTime + mFadeTime + mAfterFadeTime)
        {
            oldest.mMax -= Math.Clamp(3 * waiting, 1, 15) * Clock.Delta * mSlipSpeed;
            oldest.mMaxFrac = oldest.mMax - MathF.Floor(oldest.mMax);
            if (oldest.mMin >= oldest.mMax)
                mListRect.RemoveAt(0);
            else
                mListRect[0] = oldest;
        }
        SetDirty();
    }

    /// <summary>
    /// Adds a loss from fMax down to fMin, as one strip for each bar that it touches. Of a loss of more than
    /// <see cref="MAX_BARS"/> bars, only the upper ones are shown.
    /// </summary>
    public virtual void PushHPDecRect(float fMin, float fMax)
    {
        fMin = MathF.Max(fMin, 0);
        fMax = MathF.Max(fMax, 0);
        if (mListRect.Count >= MAX_SEGS)
            return;

        if (fMax - fMin > MAX_BARS)
            fMin = fMax - MAX_BARS;
        for (float bar = MathF.Floor(fMax); fMin < fMax; bar--)
        {
            _PushRect(MathF.Max(fMin, bar), fMax);
            if (fMin >= bar)
                return;

            fMax = bar - JustBelow;
        }
    }

    void _PushRect(float lo, float hi)
    {
        if (hi <= lo + Shortest || mListRect.Count >= MAX_SEGS)
            return;

        mListRect.Add(
            new()
            {
                mMin = lo,
                mMax = hi,
                mMinFrac = Frac(lo),
                mMaxFrac = Frac(hi),
            }
        );
        SetDirty();
    }

    static float Frac(float x) => Math.Clamp(x - MathF.Floor(x), 0, 0.9999f);

    public virtual void Clear()
    {
        mListRect.Clear();
        SetDirty();
    }

    protected override void Fill(UiMesh mesh)
    {
        if (Sprite == null)
            return;

        for (int i = 0; i < mListRect.Count; i++)
        {
            var strip = mListRect[i];
            float t = mFadeTime > 0 ? Math.Clamp((strip.mTime - mBeforeFadeTime) / mFadeTime, 0, 1) : 1;
            AddStrip(mesh, strip, Color.Lerp(mColorBegin, ColorOf((int)MathF.Floor(strip.mMin)), t));
        }
    }

    protected Color ColorOf(int bar) =>
        mColorFadeEnd.Length > 0 ? mColorFadeEnd[bar % mColorFadeEnd.Length] : mColorBegin;

    /// <summary>Adds a strip to the mesh. The pivot has to be the upper corner at which the bar starts.</summary>
    protected void AddStrip(UiMesh mesh, in DecRect strip, Color color)
    {
        var size = Rect.Rect.Size;
        var uv = Sprite!.Uv;
        float from = strip.mMinFrac;
        float to = strip.mMaxFrac;
        float side = mRightZero ? -size.X : size.X;
        float uFrom = uv.X + (mRightZero ? 1 - from : from) * uv.Width;
        float uTo = uv.X + (mRightZero ? 1 - to : to) * uv.Width;
        int first = mesh.Count;
        mesh.Add(new(from * side, 0), color, new(uFrom, uv.Top));
        mesh.Add(new(from * side, -size.Y), color, new(uFrom, uv.Y));
        mesh.Add(new(to * side, -size.Y), color, new(uTo, uv.Y));
        mesh.Add(new(to * side, 0), color, new(uTo, uv.Top));
        mesh.Triangle(first, first + 1, first + 2);
        mesh.Triangle(first, first + 2, first + 3);
    }
}
