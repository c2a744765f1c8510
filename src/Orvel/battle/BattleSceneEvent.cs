namespace Orvel;

/// <summary>Something that happened in the scene: its number and one argument.</summary>
public record struct BattleSceneEvent(int evt, int arg_a);
