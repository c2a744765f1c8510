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

    protected override void OnCreated()
    {
        antUltra.Show(false);
        antSummon.Show(false);
    }

    public void Play(string stype, int cls)
    {
        if (stype == "Ultra")
            Play(btnUltra, antUltra, fDurUltra, cls);
        else if (stype == "Summon")
            Play(btnSummon, antSummon, fDurSummon, cls);
    }

    void Play(UIRoleBtn? face, Animator? cutIn, float seconds, int cls)
    {
        if (face.IsAlive())
            face.ShowRoleClass(cls);
        Run(EffectStep.Play(cutIn, "Play", seconds));
    }
}
