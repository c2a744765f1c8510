using Vorn.Lua;

namespace Orvel;

/// <summary>An NPC in the scene.</summary>
[Script]
public partial class NPCObj : PlayerObj
{
    public float fCollideMass_Cached = 1f;

    public bool IsBoss => mFps.GetS("NPCType") == "4";

    public override int AnimationGroup => cls / 10;
    /// <summary>After a grab it has its own acts again.</summary>
    protected override int BareHandClass => GetRole()?.RoleCls ?? base.BareHandClass;
}
