namespace Orvel;

/// <summary>The occasions on which a character speaks.</summary>
public enum eNPCInteractAudioCond
{
    eNone,
    eEnterLobby,
    eClickLobby,
    eHeroListSelect,
    eBattleSetMainRole,
    eBattleSetSupportRole,
    eWin,
    eLose,
    eHeroListAssignLobby,
}
