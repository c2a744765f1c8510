/*
 * Ties a usable item to its effect and timers; both references are null until assigned.
 */
namespace Orvel;

public partial class PickableUsableItemObj : GameSceneEntity
{
    public EfObj? effObj;
    public PlayerBattleUsableItem? mItem;
    public bool bWaitDestroy;
    public float fTime;
    public float fLastCheckEllaps;
    public float fTipTime;
}
