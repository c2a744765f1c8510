namespace Vorn.Lua;

/// <summary>
/// Is added to a node without components when a script passes that node for a parameter that takes any component.
/// </summary>
sealed class NodeHandle : Component;
