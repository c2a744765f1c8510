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
        var name = values.Read<string>(all, "shader") ?? throw new FormatException("\"shader\" is missing");
        var material = new Material(Shader.Find(name)) { Name = file.Name };
        if (material.Shader is null)
            Report.Error($"{file.Place}: there is no shader {name}");
        if (all.TryGetProperty("queue", out _))
            material.Queue = values.Read<int>(all, "queue");

        if (all.TryGetProperty("properties", out var properties))
            foreach (var property in properties.EnumerateObject())
            {
                var id = Shader.Id(property.Name);
                if (property.Value.ValueKind == JsonValueKind.Number)
                    material.Set(id, values.Read<float>(properties, property.Name));
                else if (property.Value.ValueKind == JsonValueKind.String)
                    material.Set(id, values.Read<Color>(properties, property.Name));
                else
                    material.Set(id, values.Read<Vector4>(properties, property.Name));
            }
        if (all.TryGetProperty("textures", out var textures))
            foreach (var texture in textures.EnumerateObject())
                if (values.Read<Texture>(textures, texture.Name) is { } found)
                    material.Set(Shader.Id(texture.Name), found);
        return material;
    }
}
