using System.Globalization;

namespace Orvel;

/// <summary>The large banners of a battle: its start, its end, many kills at once and the hero's shout.</summary>
public sealed class UIBattleEffect : Component
{
    public float fStartDuration = 2;
    public Animator? antStart;
    public UITextLocalize? ltxtStageNum;
    public float fClearDuration = 2;
    public Animator? antClear;
    public float fComboKillDuration = 1;
    public Animator? antComboKill;

    /// <summary>Its states are numbered like the argument of <see cref="ShowComboKill"/>.</summary>
    public UIChildrenSwitcher? csComboKill;
    public float fShoutDuration = 1.5f;
    public Animator? antShout;
    public RawImage? imShout;

    /// <summary>Names of textures, by the number of the shout.</summary>
    public string[] arImShoutTex = [];

    protected override void OnCreated() => HideAll();

    // Becoming inactive ends the routines that would hide the banners.
    protected override void OnDisabled() => HideAll();

    void HideAll()
    {
        antStart.Show(false);
        antClear.Show(false);
        antComboKill.Show(false);
        antShout.Show(false);
    }

    public void ShowStart()
    {
        if (!antStart.IsAlive())
            return;

        ltxtStageNum.Write($"第{Battle.Cur?.SceneConf?.Sn ?? 0}关");
        Run(EffectStep.Play(antStart, "Show", fStartDuration));
    }

    public void ShowClear()
    {
        if (antClear.IsAlive())
            Run(EffectStep.Play(antClear, "Show", fClearDuration));
    }

    public void ShowComboKill(int tp)
    {
        if (!antComboKill.IsAlive())
            return;

        csComboKill.Switch(tp);
        PlayAlone(antComboKill, tp, fComboKillDuration);
    }

    public void ShowShout(int tp)
    {
        if (!antShout.IsAlive())
            return;

        if ((uint)tp < (uint)arImShoutTex.Length)
            UIUtils.SetTexture(imShout, arImShoutTex[tp]);
        PlayAlone(antShout, tp, fShoutDuration);
    }

    /// <summary>
    /// Shows one banner for a while. This also stops the routines that would hide the others, so a banner that is still
    /// on the screen stays there.
    /// </summary>
    void PlayAlone(Animator sign, int state, float seconds)
    {
        StopRoutines();
        Run(EffectStep.Play(sign, state.ToString(CultureInfo.InvariantCulture), seconds));
    }
}
