namespace Orvel;

/// <summary>
/// Auto battle: a script plays the hero as long as no skill button is held. It never replaces another AI, such as one
/// that a stage or a ustate has started.
/// </summary>
public sealed class UIBattlePVEAISwitcher
{
    public UIBattle? mOwner;

    /// <summary>Whether the player has switched auto battle on.</summary>
    public bool bOpenOnUI;
    public string sAIName = "s/PVEAI";
    public float fNoInputSwitchAITime = 0.2f;
    public float fLastInputTimeEllaps;

    public void DoUpdate(float t)
    {
        if (HudParts.Hero is not { IsHPZero: false } hero)
            return;

        string leader = hero.GetAIName();
        bool pressed = AnyPressed();
        if (!bOpenOnUI || pressed)
        {
            fLastInputTimeEllaps = 0;
            if (leader == sAIName)
                hero.StopAI();
            return;
        }
        if (leader != "")
            return;

        fLastInputTimeEllaps += t;
        if (fLastInputTimeEllaps >= fNoInputSwitchAITime)
            hero.StartAI(sAIName);
    }

    bool AnyPressed()
    {
        if (mOwner?.mUISkill is not { } panel || !panel.IsAlive())
            return false;

        for (int i = 0; i < panel.Count; i++)
            if (panel.At(i) is { bCurPressed: true })
                return true;
        return false;
    }
}
