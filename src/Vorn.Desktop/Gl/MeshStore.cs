/*
 * Pairs each mesh with a GpuMesh that is made on the first request and refilled whenever the two
 * version numbers differ.
 */
using System.Runtime.CompilerServices;

namespace Vorn.Desktop;

/// <summary>Keeps the graphics card's copies of meshes and renews those that changed.</summary>
sealed class MeshStore
{
    /// <summary>
    /// The keys are weak, so an entry here does not keep its mesh alive.
    /// </summary>
    readonly ConditionalWeakTable<Mesh, GpuMesh> copies = [];

    public GpuMesh Get(Mesh mesh)
    {
        if (!copies.TryGetValue(mesh, out GpuMesh? copy))
        {
            copy = new GpuMesh();
            copies.Add(mesh, copy);
        }
        if (copy.Version != mesh.Version)
            copy.Take(mesh);
        return copy;
    }

    public void Forget(Mesh mesh)
    {
        if (!copies.TryGetValue(mesh, out GpuMesh? copy))
            return;

        copies.Remove(mesh);
        copy.Free();
    }
}
