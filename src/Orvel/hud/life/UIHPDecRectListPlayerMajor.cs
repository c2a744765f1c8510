/*
 * Collects the strips of HP lost in recent hits and, once the hits pause, replaces them with one
 * strip that closes from its upper end. PushHPDecRect restarts the wait, DoStep counts it and
 * calls Merge, and Fill draws the result over what the base class draws.
 */
namespace Orvel;

/// <summary>The hero's losses: they stay while hits keep coming, and then go together as one strip.</summary>
public sealed class UIHPDecRectListPlayerMajor : UIHPDecRectList
{
    /// <summary>Seconds without a new loss before the strips merge and slide away.</summary>
    public float fKeepBarsSec = 0.4f;

    [NotData]
    public DecRect mShrinkingBar;

    [NotData]
    public bool bShowShrinkingBar;

    [NotData]
    public float fTimeSinceLastHit;

    protected override void OnFirstStep()
    {
        bShowShrinkingBar = false;
        mAfterFadeTime = 999; // keeps single strips from sliding away
    }

    public override void PushHPDecRect(float fMin, float fMax)
    {
        base.PushHPDecRect(fMin, fMax);
        // A hit during the slide drops the merged strip at once, and only the new loss is kept.
        bShowShrinkingBar = false;
        fTimeSinceLastHit = 0;
        SetDirty();
    }

    public override void Clear()
    {
        base.Clear();
        bShowShrinkingBar = false;
    }

    protected override void DoStep()
    {
        base.DoStep();
        if (bShowShrinkingBar)
        {
            mShrinkingBar.mMaxFrac -= Clock.Delta * mSlipSpeed;
            bShowShrinkingBar = mShrinkingBar.mMaxFrac > mShrinkingBar.mMinFrac;
        }
        else if (mListRect.Count > 0)
        {
            fTimeSinceLastHit += Clock.Delta;
            if (fTimeSinceLastHit >= fKeepBarsSec)
                Merge();
        }
        else
            return;
        // Not reached when there is nothing to show, so an idle bar requests no redraw.
        SetDirty();
    }

    void Merge()
    {
        // Strips 0.5 to 0.7 and 0.3 to 0.5 become one from 0.3 to 0.7; both ends are capped at
        // 0.999.
        mShrinkingBar = new() { mMinFrac = 0.999f };
        for (int i = 0; i < mListRect.Count; i++)
        {
            mShrinkingBar.mMinFrac = MathF.Min(mShrinkingBar.mMinFrac, mListRect[i].mMinFrac);
            mShrinkingBar.mMaxFrac = MathF.Max(mShrinkingBar.mMaxFrac, MathF.Min(mListRect[i].mMaxFrac, 0.999f));
        }
        mListRect.Clear();
        bShowShrinkingBar = true;
    }

    protected override void Fill(UiMesh mesh)
    {
        base.Fill(mesh);
        if (bShowShrinkingBar && Sprite != null)
            AddStrip(mesh, mShrinkingBar, ColorOf(0));
    }
}
