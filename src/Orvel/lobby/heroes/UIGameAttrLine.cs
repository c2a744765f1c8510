/*
 * Writes one attribute into its labels, either at once or as a number that runs to its end value.
 * Numbers go through Value2TextNum and the formats, then reach the ShowAttrAddValue that takes
 * strings. ShowAnimateAttrAddValue shows the start value first and lets crAnimate rewrite the
 * number. The field "last" marks a running count, and EndCount settles it on its final value when
 * another attribute is shown, the line is disabled or the count is over.
 */
namespace Orvel;

/// <summary>One attribute: its picture, name, value and gain.</summary>
public sealed class UIGameAttrLine : TranslatedListItem
{
    public enum eMode
    {
        eDefault = 0,

        /// <summary>The value is in hundredths of a percent.</summary>
        ePercent = 1,
        ePercentHundred = 2,
        ePercentNoneFloat = 3,
    }

    public enum eAlignMode
    {
        eDefault = 0,
        eAlignItemName = 1,
    }

    public enum eAddTextMode
    {
        eDefault = 0,
        eShowZero = 1,
    }

    const float AnimationStep = 0.02f;
    const int TopLevelGain = -1;

    public eMode mMode;
    public eAlignMode mAlign;
    public int mSpacingX = 50;
    public Image? imIcom;
    public UITextLocalize? ltxtAttrName;
    public UITextLocalize? ltxtAttrNum;
    public UITextLocalize? ltxtAttrNumAdd;
    public UIWidgetRepositioner? szAttrNum;
    public eAddTextMode mAddTextMode;
    public string sAttrNumFormat = "{0}";
    public string sAttrNumAddFormat = "+{0}";

    /// <summary>The animation of a value takes about this many seconds at most.</summary>
    public float mAnimateTime = 1;
    public int mShowValue;
    public int mEndValue;

    Routine? running;

    /// <summary>The value at which the running animation ends; null if none runs.</summary>
    int? last;

    /// <summary>
    /// Without this, a line disabled during a count could keep a number from the middle of it.
    /// </summary>
    protected override void OnDisabled() => EndCount();

    /// <summary>Takes an element of an attribute record, or a row of the attribute table.</summary>
    public void ShowAttr(object? elem)
    {
        switch (elem)
        {
            case ItemAttrElement e:
                ShowAttrValue(e.t, e.v);
                break;
            case AttrGroupRow row:
                ShowAttrValue(row.Attr, row.AttrValMin);
                break;
            // Anything else, null included, empties the three texts but leaves the picture as it
            // was.
            default:
                ShowAttrAddValue("", "", "");
                break;
        }
    }

    public void ShowAttrValue(int nType, int nValue) => Show(nType, nValue, "");

    void Show(int nType, int nValue, string gain)
    {
        if (imIcom.IsAlive())
            UIUtils.SetAtlasAndSprite(imIcom, "RolePub/" + ItemDef.AttrTypeToSprite(nType));
        ShowAttrAddValue(ItemDef.ItemAttrTypeToString(nType), sAttrNumFormat.With(Value2TextNum(nValue)), gain);
        if (szAttrNum.IsAlive())
            szAttrNum.Reposition();
    }

    /// <summary>A gain of -1 stands for the highest level.</summary>
    public void ShowAttrAddValue(int nType, int nValue, int nAdd)
    {
        // In the default mode and format, a gain of 5 is written as "+5". A gain of 0 leaves the
        // label empty unless eShowZero asks for "+0".
        string gain = nAdd switch
        {
            TopLevelGain => "已满级",
            0 when mAddTextMode != eAddTextMode.eShowZero => "",
            _ => sAttrNumAddFormat.With(Value2TextNum(nAdd)),
        };
        Show(nType, nValue, gain);
    }

    public void ShowAttrAddValue(string sName, string sValue, string sAdd)
    {
        // A count still running would overwrite the new value at its next step, so it ends first.
        // The final value that it writes is replaced just below.
        EndCount();
        ltxtAttrName.Write(sName);
        ltxtAttrNum.Write(sValue);
        ltxtAttrNumAdd.Write(sAdd);
    }

    public void ShowAnimateAttrAddValue(int nType, int nStart, int nEnd)
    {
        ShowAttrValue(nType, nStart);
        // Has to follow ShowAttrValue, which calls EndCount and would clear it. If the node is not
        // live, no count starts, and EndCount writes the end value at once.
        last = nEnd;
        if (Node.IsLive)
            running = Run(crAnimate(nStart, nEnd));
        else
            EndCount();
    }

    /// <summary>Ends a running animation, and shows its last value.</summary>
    void EndCount()
    {
        if (last is not { } value)
            return;

        // Cleared first, so that a further call finds nothing to do. crAnimate also comes here
        // when it has run through.
        last = null;
        running?.Stop();
        WriteValue(value);
    }

    void WriteValue(int value) => ltxtAttrNum.Write(sAttrNumFormat.With(Value2TextNum(value)));

    IEnumerator<Wait> crAnimate(int from, int to)
    {
        // The duration is counted in frames: 1 second at a lobby rate of 30 makes 30 frames.
        var value = new EaseOutInt { nSmoothDurationFrame = Num.Round(mAnimateTime * ClientSettings.nLobbyFrameRate) };
        value.StartFresh(from);
        value.Start(to);
        while (value.DoUpdate(Clock.Delta))
        {
            WriteValue(value.nCur);
            yield return Wait.Seconds(AnimationStep);
        }
        EndCount();
    }

    /// <summary>
    /// For 1299, ePercent rounds to "13.0%", while ePercentNoneFloat rounds down to "12%"; down
    /// also holds below zero, so -150 becomes "-2%". ePercentHundred takes whole percents, so 12
    /// becomes "12.0%".
    /// </summary>
    public string Value2TextNum(int v) =>
        mMode switch
        {
            eMode.eDefault => v.ToString(),
            eMode.ePercent => $"{v / 100m:F1}%",
            eMode.ePercentHundred => $"{v:F1}%",
            eMode.ePercentNoneFloat => $"{Math.Floor(v / 100m)}%",
            _ => "",
        };

    protected override string[] Formats
    {
        // Getter and setter have to keep the same order, the value's format before the gain's, or
        // the two would be swapped.
        get => [sAttrNumFormat, sAttrNumAddFormat];
        set => (sAttrNumFormat, sAttrNumAddFormat) = (value[0], value[1]);
    }
}
