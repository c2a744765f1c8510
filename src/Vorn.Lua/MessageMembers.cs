using System.Reflection;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Vorn.Lua;

/// <summary>
/// Fields of protobuf messages under the names of the schema, which generated classes spell differently.
/// </summary>
static class MessageMembers
{
    public static MessageDescriptor? DescriptorOf(Type type) =>
        typeof(IMessage).IsAssignableFrom(type)
            ? type.GetProperty("Descriptor", BindingFlags.Public | BindingFlags.Static)?.GetValue(null)
                as MessageDescriptor
            : null;

    public static void Add(Type message, string name, Dictionary<string, Member> members)
    {
        if (DescriptorOf(message) is not { } descriptor)
            return;

        foreach (var field in descriptor.Fields.InDeclarationOrder())
            if (message.GetProperty(field.PropertyName) is { } property)
                members[field.Name] = new Member($"{name}.{field.Name}", property);
    }

    /// <summary>Whether the property belongs to a field of the schema.</summary>
    public static bool IsField(PropertyInfo property) =>
        DescriptorOf(property.DeclaringType!) is { } descriptor
        && descriptor.Fields.InDeclarationOrder().Any(field => field.PropertyName == property.Name);
}
