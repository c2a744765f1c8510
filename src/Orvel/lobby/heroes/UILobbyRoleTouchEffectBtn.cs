/*
 * Turns one configured zone into a clickable rectangle and offers its acts. The owner sets mOwner
 * and calls SetPos; a click then goes back to that owner, or is dropped if the owner is gone.
 */
namespace Orvel;

/// <summary>One zone of a hero.</summary>
public sealed class UILobbyRoleTouchEffectBtn : Component, IPointerClick
{
    [NotData]
    public UILobbyRoleTouchEffect? mOwner;

    /// <summary>
    /// The acts of the zone, written as in <see cref="UILobbyRoleTouchEffectConf.BtnConf.act"/>. Scripts may replace
    /// them.
    /// </summary>
    public string sAct = "";

    [NotData]
    public UILobbyRoleTouchEffectConf.BtnConf? conf;

    public void SetPos(UILobbyRoleTouchEffectConf.BtnConf conf)
    {
        this.conf = conf;
        // Overwrites whatever a script put here, so a replacement lasts only until the next
        // SetPos.
        sAct = conf.act;
        Node.LocalPosition = new(conf.x, conf.y, Node.LocalPosition.Z);
        if (Node.Get<UiRect>() is not { } rect)
            return;

        // The extents reach from the middle to the edge: an extx of 30 gives a width of 60.
        rect.SetSize(0, conf.extx * 2);
        rect.SetSize(1, conf.exty * 2);
    }

    public string GetAct() => sAct != "" ? sAct : conf?.act ?? "";

    public int GetRandomAct()
    {
        int[] acts = GameUtils.String2IntList(GetAct());
        // 0 means that the zone has no act to choose from.
        return acts.Length > 0 ? acts[Rng.Range(0, acts.Length)] : 0;
    }

    public void OnPointerClick(PointerEvent eventData)
    {
        if (IsLive && mOwner.IsAlive())
            mOwner.OnClick(this);
    }
}
