/*
 * Shows an item's held count against a required one as text, slider, image bar and two nodes, one
 * for enough and one for not enough. ShowItemProgress stores the item and the need, and everything
 * is drawn from these two. While the component is enabled, Draw.Resized redraws only the image
 * bar, whose size can depend on a measured full width.
 */
namespace Orvel;

/// <summary>Shows how many there are of an item, and how many are needed.</summary>
public sealed class UIItemFragmentProgress : Component
{
    [NotData]
    public Item? mItem;
    public Image? imIcon;
    public UITextLocalize? ltxtName;
    public UITextLocalize? ltxtNum;
    public Slider? pbProg;
    public Image? imProg;
    public Node? goEnough;
    public Node? goNotEnough;
    public Color clTextEnough = new(0.71f, 1, 0.34f, 1);
    public Color clTextNotEnough = Color.White;

    [NotData]
    public int nNeeded;

    /// <summary>Width of the bar when it is full.</summary>
    [NotData]
    public float nFillPicOriW;

    BarWidth width;
    /// <summary>
    /// False until a bar is first drawn, so that Fit does nothing before ShowItemProgress has set
    /// the values.
    /// </summary>
    bool isFilled;

    /// <summary>
    /// 0 without an item; a count above int.MaxValue is capped instead of wrapping to a negative
    /// number.
    /// </summary>
    int Held => int.CreateSaturating(mItem?.num ?? 0);
    public bool Enough => mItem != null && Held >= nNeeded;

    protected override void OnCreated() => width.Measure(imProg, ref nFillPicOriW);

    protected override void OnEnabled()
    {
        Draw.Resized += Fit;
        Fit();
    }

    protected override void OnDisabled() => Draw.Resized -= Fit;

    void Fit()
    {
        if (isFilled)
            ShowBar(Held);
    }

    public void ShowItemProgress(Item? itm, int nNeed)
    {
        mItem = itm;
        nNeeded = nNeed;
        imIcon.Show(itm != null);
        if (itm != null)
            UIUtils.SetSpriteOrNone(imIcon, itm.GetIcon(0));
        ltxtName.Write(itm?.pro?.Name);
        ShowProgress(Held);
    }

    void ShowProgress(int held)
    {
        bool isEnough = held >= nNeeded;
        if (ltxtNum.IsAlive())
        {
            ltxtNum.Text = $"{held}/{nNeeded}";
            ltxtNum.Color = isEnough ? clTextEnough : clTextNotEnough;
        }
        pbProg.ShowShare(held, nNeeded);
        ShowBar(held);
        goEnough.Show(isEnough);
        goNotEnough.Show(!isEnough);
    }

    void ShowBar(int held)
    {
        isFilled = true;
        width.Measure(imProg, ref nFillPicOriW);
        float share = TemplateParts.Share(held, nNeeded);
        // A filled image takes the share itself, any other is resized: a share of 0.25 with a full
        // width of 200 gives 50.
        if (imProg is { Kind: ImageKind.Filled })
            imProg.Amount = share;
        else if (imProg.IsAlive())
            imProg.Rect.SetSize(0, share * nFillPicOriW);
    }
}
