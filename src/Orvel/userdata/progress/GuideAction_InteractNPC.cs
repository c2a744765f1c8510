namespace Orvel;

/// <summary>Only names an NPC to whom the player is to talk. The step ends at once.</summary>
public sealed class GuideAction_InteractNPC(int npcsn, int nQuestIdx) : GuideAction
{
    public int nNpcSn = npcsn;
    public int id_quest = nQuestIdx;
}
