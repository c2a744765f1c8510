/*
 * Maps an index to its node, so that FindByIdx is a dictionary look-up and not a scan; its owner
 * fills it through Add.
 */
namespace Orvel;

/// <summary>Variables by index, for scripts that look up many of one zone.</summary>
public sealed class GameVariableSubIndexer
{
    public readonly Dictionary<int, GameVariable> mapVal = [];
    public eGameVariableIdxZone mZone;
    public int nIdxMin;
    public int nIdxMax = int.MaxValue;

    /// <summary>
    /// A later node with the same index replaces the earlier one.
    /// </summary>
    public void Add(GameVariable variable) => mapVal[variable.GetNodeIdx()] = variable;

    public void Clear() => mapVal.Clear();

    public GameVariable? FindByIdx(int idx) => mapVal.GetValueOrDefault(idx);

    public List<GameVariable> GetVarListByIdxRange(int idxmin, int idxmax) =>
        [.. mapVal.Values.Where(variable => variable.src.Idx >= idxmin && variable.src.Idx <= idxmax)];
}
