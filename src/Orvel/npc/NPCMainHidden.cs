namespace Orvel;

/// <summary>The character in the scene that belongs to an <see cref="NPCHidden"/>.</summary>
public sealed class NPCMainHidden : PlayerObj
{
    public override void OnPlayerBuildComplete() { }

    public override SkillItem? GetCurSkill() => null;
}
