/*
 * Chooses how ParticleMesh.Build shapes each living particle of a system.
 */
namespace Vorn;

public enum ParticleDraw
{
    Billboard,
    Stretched,
    Mesh,
}
