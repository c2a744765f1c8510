namespace Orvel;

/// <summary>
/// Animates a growing value as a bar and as a number. Whenever the bar's value passes a whole number, the bar is full
/// and starts a new round.
/// </summary>
public class UIMixtureControl : TranslatedWidget
{
    public delegate void CBProgressBarEnd(UIMixtureControl ctrl);

    public Slider? pb;

    /// <summary>Another bar for the same value, shown as the filled part of an image.</summary>
    public Image? imPic;
    public UITextLocalize? ltxt;

    /// <summary>Plays when the bar fills up, but only if there is a <see cref="pb"/>.</summary>
    public UIEffectObjSpawn? eff;

    /// <summary>Shows the starting value, until the first round is full.</summary>
    public Image? imPicOld;

    [NotData]
    public CBProgressBarEnd? cbPBEnd;

    [NotData]
    public CBProgressBarEnd? cbPBRoundEnd;

    /// <summary>The sound that is repeated while the animation runs.</summary>
    public string sAudio = "";
    public string sprogressFullAudio = "";
    public float fAudioInterval = 0.1f;
    public UILuaNode? mNodeEvent;
    public string sPBRoundEndEvent = "";
    public string sPBEndEvent = "";

    [NotData]
    public float fTimeEllaps;

    [NotData]
    public float _fAudioTime;

    public float fTotalTime;

    public string sFormat = "{0}";

    public int nDes;

    public float fDes;

    public int nCurValue;

    public float fCurValue;

    /// <summary>The round that the animation was in at the previous step; 0 before the first one.</summary>
    [NotData]
    public int nRecRound;

    /// <summary>How many full rounds have triggered the effect. The end of an animation resets it to 0.</summary>
    [NotData]
    public int nEffCount;

    bool isPlaying;

    static float Fraction(float v) => v - MathF.Floor(v);

    public void SetText(string format, int cur, int des)
    {
        nCurValue = Math.Max(cur, 0);
        sFormat = format;
        nDes = des;
        UpdateTxt(nCurValue);
    }

    public void UpdateTxt(int n)
    {
        ltxt.Write(sFormat.With(n));
    }

    public void StartFresh(float v) => SetProgressBar(v, v);

    public void SetProgressBar(float cur, float des)
    {
        fDes = des;
        fCurValue = cur;
        UpdateProg(cur);
        if (imPicOld.IsAlive())
            imPicOld.Amount = Fraction(cur);
    }

    public void UpdateProg(float v)
    {
        if (pb.IsAlive())
        {
            if (MathF.Floor(v) > nEffCount)
            {
                eff?.PlayEffect();
                Sound(sprogressFullAudio);
                nEffCount++;
            }
            pb.Value = Fraction(v);
        }
        if (imPic.IsAlive())
            imPic.Amount = Fraction(v);
    }

    public void Play(float fTime)
    {
        nRecRound = 0;
        fTimeEllaps = _fAudioTime = 0;
        fTotalTime = fTime;
        isPlaying = Active = true;
    }

    public void PlayAudio() => Sound(sAudio);

    static void Sound(string name)
    {
        if (name != "")
            GameAudioMgr.Instance.TriggerSimple(name);
    }

    protected override void OnStep()
    {
        // A template may also start the animation itself, by giving a time and a destination.
        if (!isPlaying && fTimeEllaps >= fTotalTime)
        {
            Active = false;
            return;
        }
        _fAudioTime += Clock.Delta;
        if (_fAudioTime >= fAudioInterval)
        {
            _fAudioTime = 0;
            PlayAudio();
        }
        fTimeEllaps += Clock.Delta;
        if (fTimeEllaps >= fTotalTime)
        {
            isPlaying = Active = false;
            UpdateProg(fDes);
            UpdateTxt(nDes);
            CheckRoundDone((int)MathF.Floor(fDes));
            NotifyDone();
            return;
        }
        float part = fTimeEllaps / fTotalTime;
        float value = Num.Lerp(fCurValue, fDes, part);
        UpdateProg(value);
        UpdateTxt((int)(nCurValue + ((double)nDes - nCurValue) * part));
        CheckRoundDone((int)MathF.Floor(value));
        nRecRound = (int)MathF.Floor(value);
    }

    public void CheckRoundDone(int nRound)
    {
        if (nRound == 0 || nRound == nRecRound)
            return;

        cbPBRoundEnd?.Invoke(this);
        if (imPicOld.IsAlive())
            imPicOld.Amount = 0;
        Node.Send("OnProgressBarRoundEnd", this);
        mNodeEvent?.OnEvent(sPBRoundEndEvent);
    }

    public void NotifyDone()
    {
        cbPBEnd?.Invoke(this);
        nEffCount = 0;
        Node.Send("OnProgressBarEnd", this);
        mNodeEvent?.OnEvent(sPBEndEvent);
    }

    protected override string[] Formats
    {
        get => [sFormat];
        set => sFormat = value[0];
    }
}
