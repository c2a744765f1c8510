/*
 * Lets a .glb file serve as a node, a clip or a mesh; GltfReader asks for each named material
 * beside the file before it makes one of its own.
 */
namespace Vorn;

internal static partial class AssetKinds
{
    static partial void AddModels() =>
        Add(
            new(
                ".glb",
                [typeof(Node), typeof(Clip), typeof(Mesh)],
                false,
                (file, into) =>
                    into.AddRange(
                        GltfReader.Read(
                            file.Bytes,
                            file.Name,
                            material => file.Beside(material, typeof(Material)) as Material
                        )
                    )
            )
        );
}
