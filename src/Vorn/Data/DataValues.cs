using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.Json;

namespace Vorn;

/// <summary>Converts the values of an object tree to the types of the fields.</summary>
internal sealed class DataValues(AssetFile file, List<Node> roots)
{
    readonly List<string> place = [];
    Node? owner;

    /// <summary>Sets which object the following messages in the log are about.</summary>
    internal void Start(Node node, string component)
    {
        owner = node;
        place.Clear();
        place.Add(component);
    }

    internal T Read<T>(JsonElement data) => (T)Read(data, typeof(T));

    /// <summary>A member that the file's top object must have: throws if it is missing or wrong.</summary>
    internal T Need<T>(JsonElement parent, string name) =>
        parent.TryGetProperty(name, out _)
            ? Need<T>(parent, name, default!)
            : throw new FormatException($"\"{name}\" is missing");

    /// <summary>A member that the file's top object may lack: throws only if it is wrong.</summary>
    internal T Need<T>(JsonElement parent, string name, T fallback)
    {
        if (!parent.TryGetProperty(name, out var data))
            return fallback;

        try
        {
            return Read<T>(data);
        }
        catch (FormatException e)
        {
            throw new FormatException($"{name}: {e.Message}", e);
        }
    }

    /// <summary>A member of one of the file's objects, or the default of its type if it is missing or wrong.</summary>
    internal T? Read<T>(JsonElement parent, string name) => TryRead(parent, name, out T? value) ? value : default;

    /// <summary>False if the member is missing or wrong. Only a wrong one is logged.</summary>
    internal bool TryRead<T>(JsonElement parent, string name, [NotNullWhen(true)] out T? value)
    {
        value = default;
        if (!parent.TryGetProperty(name, out var data))
            return false;

        place.Clear();
        place.Add(name);
        try
        {
            value = Read<T>(data)!;
            return true;
        }
        catch (Exception e)
        {
            Complain(e.Message);
            return false;
        }
    }

    /// <summary>
    /// Sets the members that the data names, except the one called <paramref name="except"/>. The others keep their
    /// values.
    /// </summary>
    internal void Fill(object target, JsonElement data, string? except = null)
    {
        Expect(data, JsonValueKind.Object);
        foreach (var entry in data.EnumerateObject())
        {
            if (entry.Name == except)
                continue;

            place.Add(entry.Name);
            try
            {
                if (DataTypes.Find(target.GetType(), entry.Name) is not { } member)
                    Complain("unknown field");
                else if (entry.Value.ValueKind == JsonValueKind.Null && member.CanSet && member.MayBeNull)
                    member.Set(target, null);
                else if (member.CanSet)
                    member.Set(target, Read(entry.Value, member.Type, member));
                else
                    FillList(member.Get(target)!, entry.Value, member.Type, member);
            }
            catch (Exception e)
            {
                Complain(e.Message);
            }
            place.RemoveAt(place.Count - 1);
        }
    }

    void Complain(string what) =>
        Report.Error($"{file.Place}: {(owner is null ? "" : owner.Path + ": ")}{string.Join('.', place)}: {what}");

    /// <summary>
    /// Throws for a null in the data: whether null is allowed depends on the member, so callers that allow it check for
    /// it first.
    /// </summary>
    object Read(JsonElement data, Type type, DataMember? member = null)
    {
        if (type == typeof(string))
            return data.ValueKind == JsonValueKind.String ? data.GetString()! : throw Wrong(data, "a text");
        if (type == typeof(char))
            return data.ValueKind == JsonValueKind.String && data.GetString() is [var one]
                ? one
                : throw Wrong(data, "a text of one character");
        if (type == typeof(bool))
            return data.ValueKind is JsonValueKind.True or JsonValueKind.False
                ? data.GetBoolean()
                : throw Wrong(data, "true or false");
        if (type.IsEnum)
            return ReadEnum(data, type);
        if (type.IsPrimitive)
            return ReadNumber(data, type);
        if (typeof(EngineObject).IsAssignableFrom(type))
            return Refer(data, type);

        if (type == typeof(Vector2))
        {
            float[] n = Numbers(data, 2);
            return new Vector2(n[0], n[1]);
        }
        if (type == typeof(Vector3))
        {
            float[] n = Numbers(data, 3);
            return new Vector3(n[0], n[1], n[2]);
        }
        if (type == typeof(Vector4))
        {
            float[] n = Numbers(data, 4);
            return new Vector4(n[0], n[1], n[2], n[3]);
        }
        if (type == typeof(Quaternion))
            return ReadRotation(data);

        if (type == typeof(Rect))
        {
            float[] n = Numbers(data, 4);
            return new Rect(n[0], n[1], n[2], n[3]);
        }
        if (type == typeof(Box))
        {
            float[] n = Numbers(data, 6);
            return new Box(new(n[0], n[1], n[2]), new(n[3], n[4], n[5]));
        }
        if (type == typeof(Color))
            return ReadColor(data);
        if (type == typeof(FloatRange))
            return ReadRange(data);
        if (type == typeof(Curve))
            return ReadCurve(data);
        if (type == typeof(Gradient))
            return ReadGradient(data);
        if (DataTypes.ItemType(type) is { } item)
            return ReadList(data, type, item, member);

        object made = Activator.CreateInstance(type)!;
        if (made is Calls calls)
            FillList(calls, data, type);
        else
            Fill(made, data);
        return made;
    }

    static object ReadEnum(JsonElement data, Type type)
    {
        if (data.ValueKind == JsonValueKind.Number)
            return Enum.ToObject(type, data.GetInt64());
        if (data.ValueKind == JsonValueKind.String && Enum.TryParse(type, data.GetString(), out object? value))
            return value;

        throw Wrong(data, $"a name of {type.Name}");
    }

    static object ReadNumber(JsonElement data, Type type)
    {
        if (data.ValueKind != JsonValueKind.Number)
            throw Wrong(data, "a number");
        if (type == typeof(float))
            return data.GetSingle() is var real && float.IsFinite(real) ? real : throw Wrong(data, "a finite number");
        if (type == typeof(double))
            return data.GetDouble() is var real && double.IsFinite(real) ? real : throw Wrong(data, "a finite number");
        if (type == typeof(ulong))
            return data.GetUInt64();
        return data.TryGetInt64(out long whole)
            ? Convert.ChangeType(whole, type, CultureInfo.InvariantCulture)
            : throw Wrong(data, "a whole number");
    }

    static float[] Numbers(JsonElement data, int count)
    {
        if (data.ValueKind != JsonValueKind.Array || data.GetArrayLength() != count)
            throw Wrong(data, $"{count} numbers");

        float[] numbers = new float[count];
        for (int i = 0; i < count; i++)
            numbers[i] = (float)ReadNumber(data[i], typeof(float));
        return numbers;
    }

    /// <summary>Three angles, or the four numbers of a quaternion.</summary>
    static Quaternion ReadRotation(JsonElement data)
    {
        if (data.ValueKind == JsonValueKind.Array && data.GetArrayLength() == 3)
        {
            float[] e = Numbers(data, 3);
            return Num.Euler(e[0], e[1], e[2]);
        }
        float[] n = Numbers(data, 4);
        return new(n[0], n[1], n[2], n[3]);
    }

    /// <summary>"#RRGGBB", "#RRGGBBAA", or three or four numbers from 0 to 1.</summary>
    static Color ReadColor(JsonElement data)
    {
        if (data.ValueKind == JsonValueKind.String)
        {
            string hex = data.GetString()!;
            if (
                (hex.Length != "#RRGGBB".Length && hex.Length != "#RRGGBBAA".Length)
                || hex[0] != '#'
                || !uint.TryParse(
                    hex.AsSpan(1),
                    NumberStyles.AllowHexSpecifier,
                    CultureInfo.InvariantCulture,
                    out uint bits
                )
            )
                throw Wrong(data, "a colour");

            if (hex.Length == "#RRGGBB".Length)
                bits = bits << 8 | 0xFF;
            return new(
                (bits >> 24) / 255f,
                (bits >> 16 & 0xFF) / 255f,
                (bits >> 8 & 0xFF) / 255f,
                (bits & 0xFF) / 255f
            );
        }
        bool opaque = data.ValueKind == JsonValueKind.Array && data.GetArrayLength() == 3;
        float[] n = Numbers(data, opaque ? 3 : 4);
        return new(n[0], n[1], n[2], opaque ? 1 : n[3]);
    }

    static FloatRange ReadRange(JsonElement data)
    {
        if (data.ValueKind == JsonValueKind.Number)
            return (float)ReadNumber(data, typeof(float));

        float[] n = Numbers(data, 2);
        return new(n[0], n[1]);
    }

    /// <summary>
    /// A key of two numbers is a time and a value, and the curve runs smoothly through it. A key of four numbers also
    /// has the slopes before and after it.
    /// </summary>
    static Curve ReadCurve(JsonElement data)
    {
        Expect(data, JsonValueKind.Array);
        var curve = new Curve();
        foreach (var key in data.EnumerateArray())
        {
            if (key.ValueKind == JsonValueKind.Array && key.GetArrayLength() == 2)
            {
                float[] n = Numbers(key, 2);
                curve.Add(n[0], n[1]);
            }
            else
            {
                float[] n = Numbers(key, 4);
                curve.Add(new CurveKey(n[0], n[1], n[2], n[3]));
            }
        }
        return curve;
    }

    /// <summary>{ "colors": [[0, "#FFFFFF"], ..], "alphas": [[0, 1], ..] }; either may be missing.</summary>
    static Gradient ReadGradient(JsonElement data)
    {
        Expect(data, JsonValueKind.Object);
        var gradient = new Gradient();
        gradient.SetKeys(
            Keys(data, "colors", ReadColor),
            Keys(data, "alphas", v => (float)ReadNumber(v, typeof(float)))
        );
        return gradient;
    }

    static (float, T)[] Keys<T>(JsonElement data, string name, Func<JsonElement, T> read)
    {
        if (!data.TryGetProperty(name, out var list))
            return [];

        Expect(list, JsonValueKind.Array);
        return
        [
            .. list.EnumerateArray()
                .Select(key =>
                    key.ValueKind == JsonValueKind.Array && key.GetArrayLength() == 2
                        ? ((float)ReadNumber(key[0], typeof(float)), read(key[1]))
                        : throw Wrong(key, "a time and a value")
                ),
        ];
    }

    object ReadList(JsonElement data, Type type, Type item, DataMember? member)
    {
        var list = (System.Collections.IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(item))!;
        AddItems(list, data, item, member);
        if (!type.IsArray)
            return list;

        var array = Array.CreateInstance(item, list.Count);
        list.CopyTo(array, 0);
        return array;
    }

    void FillList(object target, JsonElement data, Type type, DataMember? member = null)
    {
        if (target is Calls calls)
        {
            target = calls.Authored;
            type = typeof(List<AuthoredCall>);
        }
        AddItems((System.Collections.IList)target, data, DataTypes.ItemType(type)!, member);
    }

    /// <summary>
    /// Fills the list. A wrong item is replaced by the default of <see cref="ReadItem"/>, so that the others keep their
    /// indices. It is omitted only if that default is null and the list may not hold null.
    /// </summary>
    void AddItems(System.Collections.IList list, JsonElement data, Type item, DataMember? member)
    {
        Expect(data, JsonValueKind.Array);
        list.Clear();
        int index = 0;
        foreach (var value in data.EnumerateArray())
        {
            place.Add(index.ToString(CultureInfo.InvariantCulture));
            bool isNothing = value.ValueKind == JsonValueKind.Null && member is { MayHoldNull: true };
            object? made = isNothing ? null : ReadItem(value, item);
            if (made is not null || member is { MayHoldNull: true })
                list.Add(made);
            place.RemoveAt(place.Count - 1);
            index++;
        }
    }

    /// <summary>
    /// Reads an item of a list. A wrong one is logged and replaced by the default of its type, or by "" for a text.
    /// </summary>
    object? ReadItem(JsonElement data, Type type)
    {
        try
        {
            return Read(data, type);
        }
        catch (Exception e)
        {
            Complain(e.Message);
            return type == typeof(string) ? ""
                : type.IsValueType ? Activator.CreateInstance(type)
                : null;
        }
    }

    EngineObject Refer(JsonElement data, Type type)
    {
        if (data.ValueKind != JsonValueKind.String)
            throw Wrong(data, "a reference");

        string reference = data.GetString()!;
        return (reference.StartsWith('@') ? Inside(reference[1..], type) : file.Refer(reference, type))
            ?? throw new FormatException($"nothing is found for {reference}");
    }

    /// <summary>
    /// Finds what a reference within the file names: "path", "path:Type", or "path:Type#1" for the second component of
    /// that type. The path leads from the root; in a scene it begins with the name of a root.
    /// </summary>
    EngineObject? Inside(string path, Type type)
    {
        int colon = path.LastIndexOf(':');
        string named = colon < 0 ? "" : path[(colon + 1)..];
        if (colon >= 0)
            path = path[..colon];
        var node = FindNode(path);
        if (node is null || (named == "" && type.IsAssignableFrom(typeof(Node))))
            return node;

        int which = 0;
        if (named.Split('#') is [var head, var number])
        {
            named = head;
            which = int.Parse(number, CultureInfo.InvariantCulture);
        }
        var wanted =
            named == ""
                ? type
                : ComponentTypes.Find(named) ?? throw new FormatException($"there is no component class {named}");
        for (int i = 0; i < node.ComponentCount; i++)
        {
            var component = node.ComponentAt(i);
            if (!wanted.IsInstanceOfType(component))
                continue;
            if (which == 0)
                return type.IsInstanceOfType(component)
                    ? component
                    : throw new FormatException($"{named} is no {type.Name}");

            which--;
        }
        return null;
    }

    Node? FindNode(string path)
    {
        if (roots.Count == 1 && roots[0].Find(path) is { } below)
            return below;

        int slash = path.IndexOf('/');
        string first = slash < 0 ? path : path[..slash];
        var root = roots.Find(r => r.Name == first);
        return slash < 0 ? root : root?.Find(path[(slash + 1)..]);
    }

    static void Expect(JsonElement data, JsonValueKind kind)
    {
        if (data.ValueKind != kind)
            throw Wrong(data, kind == JsonValueKind.Array ? "a list" : "an object");
    }

    static FormatException Wrong(JsonElement data, string wanted)
    {
        const int mostShown = 40;
        string found = data.GetRawText();
        if (found.Length > mostShown)
            found = found[..mostShown] + "...";
        return new($"expected {wanted}, not {found}");
    }
}
