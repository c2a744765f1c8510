namespace Orvel;

/// <summary>Names an NPC whom the player is to talk to; it ends at once.</summary>
public sealed class GuideAction_InteractNPC(int npcsn, int nQuestIdx) : GuideAction
{
    public int nNpcSn = npcsn;
    public int id_quest = nQuestIdx;
}
