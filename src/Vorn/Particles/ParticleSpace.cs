namespace Vorn;

/// <summary>
/// Where particles live: in the node's own space and moved by it, in the world, or in the space of another node.
/// </summary>
public enum ParticleSpace
{
    Local,
    World,
    Custom,
}
