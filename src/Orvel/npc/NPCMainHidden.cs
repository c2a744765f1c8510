namespace Orvel;

/// <summary>The character of an NPC that nobody sees.</summary>
public sealed class NPCMainHidden : PlayerObj
{
    public override void OnPlayerBuildComplete() { }

    public override SkillItem? GetCurSkill() => null;
}
