namespace Orvel;

/// <summary>Shows a remaining time.</summary>
public sealed class UICountDown : Component
{
    public enum eMode
    {
        eNORMAL = 1,
        eS = 2,
        eMS = 3,
    }

    const int Hour = 3600;
    const int Day = 86400;

    /// <summary>If null, the label on the same node is used.</summary>
    public UITextLocalize? ltxtuitxt;
    public eMode nMode = eMode.eNORMAL;
    public string mTextBeforeTranslation = "";

    /// <summary>How fast the countdown runs. Null for the normal speed of 1.</summary>
    [NotData]
    public Func<float>? cbGetTimeScale;

    [NotData]
    public Action<UICountDown>? cbTimeZero;

    /// <summary>Seconds left.</summary>
    [Data]
    public float fSec
    {
        get => (float)left;
        set => left = value;
    }
    public UILuaNode? mNodeEvent;

    /// <summary>Sent when the time is up.</summary>
    public string sCountDownZeroEvent = "";

    /// <summary>Sent at every step of the countdown, not once a second.</summary>
    public string sCountEverySecond = "";

    /// <summary>Seconds left. A float would round away the time of a frame while several days are left.</summary>
    double left;

    /// <summary>The mode and the whole seconds for which the label's text was made.</summary>
    (eMode, int) shown;

    protected override void OnCreated() => ltxtuitxt ??= Node.Get<UITextLocalize>();

    public void SetCountDownSecond(int sec)
    {
        Wake();
        left = sec;
        shown = default;
        Refresh();
    }

    /// <summary>Lets the countdown stop and slow down with the battle.</summary>
    public void UseBattleTimeScale()
    {
        if (Battle.Cur is { } battle)
            cbGetTimeScale = battle.GetBattleEllapsTimeScaleF;
    }

    protected override void OnStep()
    {
        if (left <= 0)
            return;

        left = Math.Max(0, left - Clock.Delta * (cbGetTimeScale?.Invoke() ?? 1));
        Refresh();
        if (left > 0)
            return;

        cbTimeZero?.Invoke(this);
        mNodeEvent?.OnEvent(sCountDownZeroEvent);
    }

    void Refresh()
    {
        double rest = Math.Max(left, 0); // shows 0 instead of a negative time
        var due = (nMode, nMode == eMode.eS ? (int)Math.Ceiling(rest) : (int)rest);
        if (ltxtuitxt.IsAlive() && shown != due)
        {
            shown = due;
            ltxtuitxt.Text = Format(rest);
        }
        mNodeEvent?.OnEvent(sCountEverySecond);
    }

    string Format(double rest)
    {
        string colon = DirectTranslationMgr.Find("：");
        int all = (int)rest;
        int hours = all % Day / Hour;
        int minutes = all % Hour / 60;
        int seconds = all % 60;
        return nMode switch
        {
            eMode.eNORMAL when rest >= Day => $"{all / Day:D2} 天 {hours:D2} 时",
            eMode.eNORMAL => $"{hours:D2}{colon}{minutes:D2}{colon}{seconds:D2}",
            eMode.eMS when all >= Hour => $"{hours:D2}{colon}{minutes:D2}{colon}{seconds:D2}",
            eMode.eMS => $"{minutes:D2}{colon}{seconds:D2}",
            eMode.eS => ((int)Math.Ceiling(rest)).ToString(),
            _ => "",
        };
    }
}
