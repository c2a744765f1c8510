using System.Text.Json;

namespace Vorn;

/// <summary>
/// Reads a ".mat.json": "shader" by its name, "queue" if it is not the shader's, "properties" (a number, four numbers
/// or a colour like "#80FF00") and "textures" (references), each by the name of the property.
/// </summary>
static class MaterialFile
{
    public static Material Read(AssetFile file)
    {
        using var json = JsonDocument.Parse(file.Bytes);
        var all = json.RootElement;
        var values = new DataValues(file, []);
        string name = values.Need<string>(all, "shader");
        var material = new Material(Shader.Find(name)) { Name = file.Name };
        if (material.Shader is null)
            Report.Error($"{file.Place}: there is no shader {name}");
        if (values.TryRead(all, "queue", out int queue))
            material.Queue = queue;

        if (all.TryGetProperty("properties", out var properties))
            foreach (var property in properties.EnumerateObject())
            {
                int id = Shader.Id(property.Name);
                if (property.Value.ValueKind == JsonValueKind.Number)
                {
                    if (values.TryRead(properties, property.Name, out float number))
                        material.Set(id, number);
                }
                else if (property.Value.ValueKind == JsonValueKind.String)
                {
                    if (values.TryRead(properties, property.Name, out Color color))
                        material.Set(id, color);
                }
                else if (values.TryRead(properties, property.Name, out Vector4 four))
                    material.Set(id, four);
            }
        if (all.TryGetProperty("textures", out var textures))
            foreach (var texture in textures.EnumerateObject())
                if (values.Read<Texture>(textures, texture.Name) is { } found)
                    material.Set(Shader.Id(texture.Name), found);
        return material;
    }
}
