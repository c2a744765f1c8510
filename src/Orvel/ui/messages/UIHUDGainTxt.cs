/*
 * Queues short coloured texts and plays each on its own copy of a prefab node. ShowMsg only
 * appends to lstMsg; OnStep starts at most one waiting text per step, more than Interval seconds
 * after the last, and Rise turns it into an entry of lstMsgObj. From then on Move sets height and
 * opacity from the two curves, until OnStep destroys the copy. Both lists work first in, first
 * out.
 */
namespace Orvel;

/// <summary>Lets short coloured texts rise and fade, one after another.</summary>
public sealed class UIHUDGainTxt : Component
{
    const float Interval = 0.3f;

    /// <summary>A text that waits to rise.</summary>
    public struct MsgSrc
    {
        public string msg;
        public Vector3 globalpos;
        public Color cl;
    }

    /// <summary>A text that is rising.</summary>
    public sealed class MsgObj
    {
        public Node? goContainer;
        public UITextLocalize? txtMsg;
        public float time;
        public Color cl;
    }

    /// <summary>The node that is copied for each text.</summary>
    public Node? goGainTxtPrefab;
    public Node? trGainTxtParent;
    public float fMsgDuration = 2.5f;

    /// <summary>A text's height over its lifetime, which runs from 0 to 1.</summary>
    public Curve cvMoveY = Line(0, 100);

    /// <summary>A text's opacity over its lifetime.</summary>
    public Curve cvAlpha = Line(1, 0);
    public readonly List<MsgObj> lstMsgObj = [];
    public readonly List<MsgSrc> lstMsg = [];

    /// <summary>Seconds since the last text began to rise.</summary>
    [NotData]
    public float fLastSpawnEllaps = 10;

    static Curve Line(float from, float to)
    {
        float slope = to - from;
        return new(new CurveKey(0, from, slope, slope), new(1, to, slope, slope));
    }

    protected override void OnFirstStep()
    {
        if (goGainTxtPrefab.IsAlive())
            goGainTxtPrefab.Active = false;
        HUDInfo.Instance.OnUIRefresh();
    }

    protected override void OnRemoved() => HUDInfo.Instance.OnUIDestroy();

    public void ShowMsg(string sMsg, Color cl) =>
        ShowMsg(sMsg, cl, trGainTxtParent.IsAlive() ? trGainTxtParent.Position : default);

    public void ShowMsg(string sMsg, Color cl, Vector3 globalpos) =>
        lstMsg.Add(
            new()
            {
                msg = sMsg,
                cl = cl,
                globalpos = globalpos,
            }
        );

    protected override void OnStep()
    {
        // Starts at 10, far above Interval, so the first text need not wait.
        fLastSpawnEllaps += Clock.Delta;
        if (lstMsg.Count > 0 && fLastSpawnEllaps > Interval)
        {
            Rise(lstMsg[0]);
            lstMsg.RemoveAt(0);
            fLastSpawnEllaps = 0;
        }
        // Texts are added in rising order and share one duration, so the first entry is the oldest
        // and the only one to check. Removing one per step keeps pace, since no more than one is
        // added per step.
        if (lstMsgObj.Count > 0 && lstMsgObj[0].time > fMsgDuration)
        {
            Engine.Destroy(lstMsgObj[0].goContainer);
            lstMsgObj.RemoveAt(0);
        }
        for (int i = 0; i < lstMsgObj.Count; i++)
            Move(lstMsgObj[i]);
    }

    void Move(MsgObj text)
    {
        // Counted before the label check, so that a copy without a label also ages and gets
        // destroyed.
        text.time += Clock.Delta;
        if (!text.txtMsg.IsAlive())
            return;

        // With a duration of 2.5, a text aged 1.25 is at 0.5, where the default curves give height
        // 50 and opacity 0.5. A duration of zero or less jumps to the end of the curves instead of
        // dividing by it.
        float part = fMsgDuration > 0 ? text.time / fMsgDuration : 1;
        text.txtMsg.Node.LocalPosition = new(0, cvMoveY.At(part), 0);
        text.txtMsg.Color = text.cl with { A = cvAlpha.At(part) };
    }

    void Rise(in MsgSrc source)
    {
        if (!goGainTxtPrefab.IsAlive() || !trGainTxtParent.IsAlive())
            return;
        if (Node.Spawn(goGainTxtPrefab, trGainTxtParent) is not { } copy)
            return;

        copy.Position = source.globalpos with { Z = Node.Position.Z };
        copy.LocalRotation = Quaternion.Identity;
        copy.Active = true;
        var label = copy.Below<UITextLocalize>();
        if (label != null)
        {
            label.Text = source.msg;
            label.Color = source.cl;
        }
        lstMsgObj.Add(
            new()
            {
                goContainer = copy,
                txtMsg = label,
                cl = source.cl,
            }
        );
    }
}
