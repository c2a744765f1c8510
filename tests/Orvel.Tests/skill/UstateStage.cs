/*
 * Builds a ustate manager from the XML of a test and moves its clock by hand. A test calls Define
 * first, since that replaces the manager, then Add, and then Run to let time pass.
 */
namespace Orvel.Tests;

/// <summary>A character of 1000 HP. Each test defines its own ustates.</summary>
public abstract class UstateStage : ActStage
{
    protected UstateMgr Mgr => player.mUstateMgr!;
    protected PlayerUstateAttr Sum => Mgr.mUstateAttr;

    protected void Define(string states, string tags = "")
    {
        FillConfig(("Ustate", $"<Ustates><Tags names=\"{tags}\"/>{states}</Ustates>"));
        UstateConfigMgr.Instance.ReloadConf();
        player.mUstateMgr = new(player);
        player.mAttr!.OverrideBattleAttr(new() { hp = 1000, atk = 50 });
    }

    protected Ustate? Add(
        int id,
        float duration = 10,
        float strength = 1,
        float stacks = 1,
        object? caster = null,
        object? fps = null
    ) => Mgr.AddUstate(id, duration, strength, stacks, caster, fps);

    protected void Run(float seconds, float step = 0.1f)
    {
        // Rounded, because a quotient just under a whole number would otherwise lose one update.
        for (int i = (int)MathF.Round(seconds / step); i > 0; i--)
            Mgr.Update(step);
    }
}
