namespace Orvel;

/// <summary>Fills or empties a bar any number of times, and then moves it to its final value.</summary>
public sealed class UIExtensionProgressBar : Component
{
    const float LapStep = 0.05f;
    const float LastStep = 0.01f;

    public Slider? pb;

    /// <summary>
    /// Called at the end of each full lap, and when the bar has reached its final value for the first time.
    /// </summary>
    [NotData]
    public Action<UIExtensionProgressBar>? cbPBEnd;
    public UILuaNode? mNodeEvent;
    public string sPBRoundEndEvent = "";
    public string sPBEndEvent = "";
    public string PBUpdateEvent = "";

    /// <summary>
    /// On the way to the final value, the bar pauses between two steps for this many tenths of a frame's time.
    /// <see cref="fMinSpeed"/> and <see cref="fMaxSpeed"/> limit the pause.
    /// </summary>
    public float fRef = 1;

    /// <summary>Full laps still to run.</summary>
    public int nRound;

    /// <summary>The bar's final value.</summary>
    public float fDes = 1;

    /// <summary>
    /// Seconds between two steps of a full lap. A tenth of this is the shortest pause on the way to the final value.
    /// </summary>
    public float fMinSpeed = 0.05f;

    /// <summary>In seconds. A tenth of this is the longest pause on the way to the final value.</summary>
    public float fMaxSpeed = 1;

    [NotData]
    public float fInterval;
    public bool bIncrement = true;

    /// <summary>
    /// Whether the end was reported. <see cref="Play"/> does not reset this, so later ends are not reported.
    /// </summary>
    public bool bEnd;

    /// <summary>
    /// Runs the bar from cur to res. The whole part of res counts laps; if res is below 0, the bar empties lap after
    /// lap.
    /// </summary>
    public void Play(float cur, float res)
    {
        bIncrement = cur <= res;
        float way = bIncrement ? res : -res;
        if (bIncrement || res < 0)
        {
            nRound = (int)MathF.Floor(way) + (bIncrement ? 0 : 1);
            fDes = way - MathF.Floor(way);
        }
        else
            fDes = res;
        if (pb.IsAlive())
            pb.Value = Math.Clamp(cur, 0, 0.999999f);
    }

    protected override void OnStep()
    {
        if (!pb.IsAlive())
            return;

        fInterval += Clock.Delta;
        bool isLap = nRound >= 1;
        float pause = isLap ? fMinSpeed : Math.Min(Math.Max(Clock.Delta * fRef, fMinSpeed), fMaxSpeed) / 10;
        if (fInterval < pause)
            return;

        fInterval = 0;
        if (isLap)
            StepLap(pb);
        else
            StepLast(pb);
    }

    void StepLap(Slider bar)
    {
        float value = bar.Value;
        if (bIncrement ? value < 1 : value > 0)
        {
            // Near the end of a lap the bar goes all the way, so that it gets exactly full or empty.
            if (bIncrement)
                bar.Value = value <= 0.9f ? value + LapStep : 1;
            else
                bar.Value = value >= 0.1f ? value - LapStep : 0;
            return;
        }
        bar.Value = 1 - value;
        nRound--;
        Tell("OnProgressBarRoundEnd", sPBRoundEndEvent);
    }

    void StepLast(Slider bar)
    {
        if (bIncrement && bar.Value < fDes)
            bar.Value = Math.Min(bar.Value + LastStep, fDes);
        else if (!bIncrement && bar.Value > fDes)
            bar.Value = Math.Max(bar.Value - LastStep, fDes);
        if (bEnd || (bIncrement ? bar.Value < fDes : bar.Value > fDes))
            return;

        bEnd = true;
        Tell("OnProgressBarEnd", sPBEndEvent);
    }

    void Tell(string sMessage, string sEvent)
    {
        cbPBEnd?.Invoke(this);
        Node.Send(sMessage, this);
        mNodeEvent?.OnEvent(sEvent);
    }
}
