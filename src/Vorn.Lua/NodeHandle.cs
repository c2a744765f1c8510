namespace Vorn.Lua;

/// <summary>Stands for a node without components where a script gives it and any component will do.</summary>
sealed class NodeHandle : Component;
