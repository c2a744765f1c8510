namespace Orvel;

// The scenery: the background and all that it can do, the picture in the middle, music and films.
public partial class UINPCDialog
{
    const float Faint = 0.01f;
    const float PictureFade = 0.4f;

    public RawImage? rimBG;

    /// <summary>An effect in front of the background.</summary>
    public UIEffectObjSpawn? eff;
    public Shake? shake;

    /// <summary>
    /// Its children are transitions that a "BG" line can name. Each shows the old background while an animation takes
    /// it away.
    /// </summary>
    public Node? trBGSwitchParent;
    public Node? goCenter;
    public RawImage? rimCenter;

    /// <summary>Plays "Show" and "Hide".</summary>
    public Animator? antOverlayBlack;
    public PlayVideo? mPlayVideo;

    /// <summary>The moving background.</summary>
    [NotData]
    public NPCDialogAnmBG? anmbg;

    [NotData]
    public Vector3 _vOriCenterPicLocalPos;

    [NotData]
    public Vector3 _vOriTexBGLocalPos;

    [NotData]
    public float _fOriTexBGScale = 1;

    void _ChangeBG(in Params p)
    {
        if (!rimBG.IsAlive())
            return;

        var old = rimBG.Texture;
        var oldScale = rimBG.Node.LocalScale;
        rimBG.Show(UIUtils.SetTexture(rimBG, p[0]));
        _ScaleBG(1, 0);
        _MoveBG(_vOriTexBGLocalPos, 0);
        if (p.Count < 2 || !old.IsAlive() || !trBGSwitchParent.IsAlive())
            return;
        if (trBGSwitchParent.Find(p[1]) is not { } leaving)
            return;

        leaving.Active = true;
        leaving.LocalScale = oldScale;
        if (leaving.Get<RawImage>() is { } picture)
            picture.Texture = old;
        Run(crSwitchBG(leaving));
    }

    static IEnumerator<Wait> crSwitchBG(Node leaving)
    {
        var animator = leaving.Get<Animator>();
        animator.PlayState("Play");
        yield return Wait.Seconds(GameUtils.AnimatorGetClipTime(animator));
        leaving.Active = false;
    }

    void _ScaleBG(float factor, float seconds)
    {
        if (!rimBG.IsAlive())
            return;

        var scale = new Vector3(factor * _fOriTexBGScale);
        if (seconds > 0)
            TweenScale.Begin(rimBG.Node, seconds, scale);
        else
        {
            _Stop<TweenScale>(rimBG.Node);
            rimBG.Node.LocalScale = scale;
        }
    }

    /// <summary>
    /// Parameters: "x,y,seconds". Without a position, the background returns to its original one at once.
    /// </summary>
    void _MoveBG(in Params p)
    {
        if (p.Count < 2)
            _MoveBG(_vOriTexBGLocalPos, 0);
        else
            _MoveBG(_vOriTexBGLocalPos with { X = p.Float(0), Y = p.Float(1) }, p.Float(2));
    }

    void _MoveBG(Vector3 place, float seconds)
    {
        if (!rimBG.IsAlive())
            return;

        if (seconds > 0)
            TweenPosition.Begin(rimBG.Node, seconds, place);
        else
        {
            _Stop<TweenPosition>(rimBG.Node);
            rimBG.Node.LocalPosition = place;
        }
    }

    void _FadeBG(float alpha, float seconds)
    {
        if (rimBG.IsAlive())
            TweenAlpha.Begin(rimBG.Node, seconds, alpha);
    }

    /// <summary>Parameters: "x,y,seconds".</summary>
    void _ShakeBG(in Params p)
    {
        if (shake.IsAlive())
            shake.StartShake(new(p.Float(0), p.Float(1)), p.Float(2, DefaultShakeSeconds));
    }

    /// <summary>
    /// Resets the background. A story that was skipped may have left it faint, black or full of sparks.
    /// </summary>
    void _ClearBG()
    {
        _PlayBGEffect("");
        if (antOverlayBlack.IsAlive() && antOverlayBlack.State == "Show")
            UIUtils.PlayAnimator(antOverlayBlack, "Hide", 1);
        if (!rimBG.IsAlive())
            return;

        _FadeBG(1, 0);
        rimBG.Texture = null;
        rimBG.Show(false);
    }

    void _PlayBGEffect(string path)
    {
        if (!eff.IsAlive())
            return;

        eff.sEffectPath = path;
        if (path == "")
            eff.ClearEffect();
        else
            eff.PlayEffect();
    }

    void _ShowCenter(in Params p)
    {
        if (!rimCenter.IsAlive())
            return;

        if (p.Count >= 3)
        {
            UIUtils.SetTexture(rimCenter, p[0]);
            if (rimCenter.Node.Get<UiRect>() is { } rect)
            {
                rect.SetSize(0, p.Int(1));
                rect.SetSize(1, p.Int(2));
            }
        }
        goCenter.Show(true);
        rimCenter.Color = new(1, 1, 1, 0);
        _Stop<TweenPosition>(rimCenter.Node);
        rimCenter.Node.LocalPosition = _vOriCenterPicLocalPos;
        TweenAlpha.Begin(rimCenter.Node, PictureFade, 1);
    }

    void _HideCenter()
    {
        if (rimCenter.IsAlive())
            goCenter.Show(false);
    }

    /// <summary>
    /// Parameters: "x,y,seconds" to move from the present position, or "x1,y1,x2,y2,seconds" to move from the first to
    /// the second.
    /// </summary>
    void _MoveCenter(in Params p)
    {
        if (!rimCenter.IsAlive() || p.Count is < 3 or 4)
            return;

        int to = p.Count == 3 ? 0 : 2;
        if (to > 0)
            rimCenter.Node.LocalPosition = new(p.Float(0), p.Float(1), 0);
        TweenPosition.Begin(rimCenter.Node, p.Float(to + 2), new(p.Float(to), p.Float(to + 1), 0));
    }

    void _SetAnmBG(string name)
    {
        if (anmbg.IsAlive())
            Engine.Destroy(anmbg.Node);
        anmbg = null;
        if (name == "" || UIFormRes.LoadUIObjectFromBundle(name, name, Node) is not { } made)
            return;

        made.Index = 0; // behind everybody
        anmbg = made.Get<NPCDialogAnmBG>();
    }

    void _PlayAnmBG(string state)
    {
        if (anmbg.IsAlive())
            anmbg.ant.PlayState(state);
    }

    /// <summary>Parameters: "name,volume".</summary>
    static void _PlaySound(in Params p)
    {
        if (p.Count > 1)
            AudioInterface.PlaySound(p[0], p.Float(1));
    }

    void _PlayMusic(in Params p)
    {
        if (GameAudioPlayer.GetCurrent() is not { } player)
            return;

        player.PlayMusic(p[0], false);
        if (p.Count > 1)
            SetMusicVolume(p.Float(1));
        bHasChangedMusic = true;
    }

    /// <summary>
    /// Plays the last music of the lines that were skipped, as if the player had heard them. A dialog of the HUD does
    /// not, since a battle returns to its own music after it.
    /// </summary>
    void _PlaySkippedMusic()
    {
        if (this == Cur && mDlgRun.FindLastAhead("Music") is { } line)
            _PlayMusic(new Params(line));
    }

    void _FadeMusic(in Params p)
    {
        if (GameAudioPlayer.GetCurrent() is not { } player || p.Count < 2)
            return;

        player.MusicVolumeFade(p.Float(0), p.Float(1));
        bHasChangedMusic = true;
    }

    void _PlayVideo(string name)
    {
        if (!mPlayVideo.IsAlive())
            return;

        mPlayVideo.Show(true);
        var options = new FunctionParamSet();
        options.Set("res", name);
        mPlayVideo.OnShow(options);
    }
}
