namespace Orvel;

/// <summary>Counts from one number to another and has a script show it.</summary>
public sealed class UIScoreAnimate : Component
{
    public UILuaNode? m_NodeEvent;

    /// <summary>The script member that is called with the current number, and with how much it has grown.</summary>
    public string m_CallEvent = "";
    public float fStart;
    public float fEnd;
    public float fDuration = 1;
    public float fTime;

    /// <summary>Whether the last call, with the exact end value, is still to come.</summary>
    public bool callOnce = true;

    public void Animate(float fs, float fe, float dur)
    {
        fStart = fs;
        fEnd = fe;
        fDuration = dur;
        fTime = 0;
        callOnce = true;
    }

    protected override void OnStep()
    {
        if (fTime <= fDuration)
        {
            float part = fDuration > 0 ? fTime / fDuration : 1;
            Tell((int)MathF.Floor(Num.Lerp(fStart, fEnd, part)), (int)MathF.Floor(Num.Lerp(0, fEnd - fStart, part)));
            fTime += Clock.Delta;
        }
        else if (callOnce)
        {
            callOnce = false;
            Tell(fEnd, (int)MathF.Floor(fEnd - fStart));
        }
    }

    void Tell(object value, int grown) =>
        m_NodeEvent?.OnEventWithParam(m_CallEvent, ScriptUtils.GetParams2(value, grown));
}
