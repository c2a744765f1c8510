/*
 * Keeps dialog groups by id in two dictionaries behind an instance created on first access. Once
 * the callback given to StaticState has run, the next access starts with empty tables. Both
 * lookups return null for an unknown id.
 */
namespace Orvel;

/// <summary>The tables of all dialogs.</summary>
public partial class NPCDialogConf
{
    static NPCDialogConf? _inst;

    static NPCDialogConf() => StaticState.Register(() => _inst = null);

    public static NPCDialogConf Instance => _inst ??= new();

    public readonly Dictionary<int, NPCBattleDlgGroup> mapBattleDlgs = [];
    public readonly Dictionary<int, NPCDialogChainScriptGroup> mapDCS = [];

    public NPCBattleDlgGroup? GetBattleDlgByID(int id) => mapBattleDlgs.GetValueOrDefault(id);
    public NPCDialogChainScriptGroup? GetDCSGroupByID(int id) => mapDCS.GetValueOrDefault(id);
}
