using System.Collections.Concurrent;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Orvel;

/// <summary>
/// Finds messages and enumeration values by the names that tables and scripts use, which generated classes spell
/// differently.
/// </summary>
public static class SchemaNames
{
    static readonly Dictionary<string, MessageDescriptor> messages = [];
    static readonly Dictionary<Type, Dictionary<string, int>> enumerations = [];

    static readonly ConcurrentDictionary<Type, Dictionary<string, int>> others = [];

    static SchemaNames()
    {
        foreach (var type in typeof(SchemaNames).Assembly.GetTypes())
        {
            if (
                !type.Name.EndsWith("Reflection")
                || type.GetProperty("Descriptor")?.GetValue(null) is not FileDescriptor file
            )
                continue;

            foreach (var message in file.MessageTypes)
                Add(message);
            foreach (var enumeration in file.EnumTypes)
                enumerations[enumeration.ClrType] = enumeration.Values.ToDictionary(
                    value => value.Name,
                    value => value.Number
                );
        }
    }

    static void Add(MessageDescriptor message)
    {
        if (message.ClrType == null)
            return; // an entry of a map, which has no class

        messages[message.FullName] = message;
        foreach (var nested in message.NestedTypes)
            Add(nested);
    }

    /// <summary>Every message of the schema, including nested ones such as "config.SceneBase.Item".</summary>
    public static IReadOnlyCollection<MessageDescriptor> Messages => messages.Values;

    /// <summary>Every enumeration of the schema.</summary>
    public static IReadOnlyCollection<Type> Enumerations => enumerations.Keys;

    public static MessageDescriptor? Message(string fullName) => messages.GetValueOrDefault(fullName);

    /// <summary>
    /// The names and numbers of an enumeration. The names are spelled as in the schema, or as in C# if the enumeration
    /// is not from the schema.
    /// </summary>
    public static IReadOnlyDictionary<string, int> Values(Type enumeration) =>
        enumerations.TryGetValue(enumeration, out var values)
            ? values
            : others.GetOrAdd(
                enumeration,
                static type =>
                    Enum.GetNames(type).ToDictionary(name => name, name => Convert.ToInt32(Enum.Parse(type, name)))
            );
}
