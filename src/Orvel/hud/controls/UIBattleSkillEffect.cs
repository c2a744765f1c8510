namespace Orvel;

/// <summary>The cut-in of an ultimate skill or of a summoned hero, with the face of a hero.</summary>
public sealed class UIBattleSkillEffect : Component
{
    public Animator? antUltra;
    public float fDurUltra = 1;
    public UIRoleBtn? btnUltra;
    public Animator? antSummon;
    public float fDurSummon = 1;
    public UIRoleBtn? btnSummon;

    Routine? ultra;
    Routine? summon;

    protected override void OnCreated() => HideAll();

    // Becoming inactive ends the routines that would hide the cut-ins.
    protected override void OnDisabled() => HideAll();

    void HideAll()
    {
        antUltra.Show(false);
        antSummon.Show(false);
    }

    public void Play(string stype, int cls)
    {
        if (stype == "Ultra")
            Play(ref ultra, btnUltra, antUltra, fDurUltra, cls);
        else if (stype == "Summon")
            Play(ref summon, btnSummon, antSummon, fDurSummon, cls);
    }

    void Play(ref Routine? running, UIRoleBtn? face, Animator? cutIn, float seconds, int cls)
    {
        running?.Stop(); // it would hide the new cut-in early
        if (face.IsAlive())
            face.ShowRoleClass(cls);
        running = Run(EffectStep.Play(cutIn, "Play", seconds));
    }
}
