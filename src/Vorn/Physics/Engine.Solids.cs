/*
 * Makes the engine's SolidWorld on first use, then keeps it.
 */
namespace Vorn;

public sealed partial class Engine
{
    SolidWorld? solids;
    internal SolidWorld Solids => solids ??= new SolidWorld();
}
