using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Orvel.Tests;

public class SchemaTests
{
    /// <summary>The list is the contract with servers, caches and scripts: a difference here breaks one of them.</summary>
    [Fact]
    public void Every_file_message_field_and_value_is_as_listed()
    {
        var files = typeof(SchemaNames)
            .Assembly.GetTypes()
            .Where(type => type.Name.EndsWith("Reflection"))
            .Select(type => (FileDescriptor)type.GetProperty("Descriptor")!.GetValue(null)!)
            .ToDictionary(file => file.Name);
        var listed = File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "Schema/schema-list.txt"));

        var found = new List<string>();
        foreach (var line in listed.Where(line => line.StartsWith("file ")))
        {
            var name = line.Split(' ')[1];
            Assert.True(files.Remove(name, out var file), name);
            found.Add(string.Join(' ', file!.Dependencies.Select(other => other.Name).Prepend("file " + name)));
            foreach (var message in file.MessageTypes)
                Write(message, found);
            foreach (var enumeration in file.EnumTypes)
            {
                found.Add("enum " + enumeration.FullName);
                found.AddRange(enumeration.Values.Select(value => $"  {value.Number} {value.Name}"));
            }
        }

        Assert.Empty(files);
        Assert.Equal(listed, found);
    }

    static void Write(MessageDescriptor message, List<string> lines)
    {
        lines.Add("message " + message.FullName);
        lines.AddRange(
            message
                .Fields.InDeclarationOrder()
                .Select(field =>
                    $"  {field.FieldNumber} {field.Name} {(field.IsRepeated && !field.IsMap ? "repeated " : "")}{TypeOf(field)}"
                )
        );
        foreach (var nested in message.NestedTypes.Where(nested => nested.ClrType != null))
            Write(nested, lines);
    }

    static string TypeOf(FieldDescriptor field) =>
        field.IsMap
            ? $"map<{TypeOf(field.MessageType.FindFieldByNumber(1))},{TypeOf(field.MessageType.FindFieldByNumber(2))}>"
        : field.FieldType == FieldType.Message ? field.MessageType.FullName
        : field.FieldType.ToString().ToLowerInvariant();

    [Fact]
    public void Wire_form_keeps_its_peculiarities()
    {
        var cost = new Entity.Cost
        {
            Item = { 5, 300 },
            Solo = { [7] = new() { Item = { [1] = new() { NumReturn = 2 } } } },
        };
        Assert.Equal(cost, Entity.Cost.Parser.ParseFrom(cost.ToByteArray()));
        Assert.Equal(new long[] { 5, 300 }, Entity.Cost.Parser.ParseFrom([0x60, 5, 0x60, 0xAC, 0x02]).Item); // not packed
        Assert.Equal([0x62, 3, 5, 0xAC, 0x02], new Entity.Cost { Item = { 5, 300 } }.ToByteArray());

        var recipe = ItemTransformRow.Parser.ParseFrom([0x88, 0x02, 7, 0x90, 0x02, 3]);
        Assert.Equal((7, 3), (recipe.DstIdxD, recipe.DstRateD));
        Assert.Equal([0x18, 0x64], new EchoReq { Flag = 100 }.ToByteArray());
        Assert.Empty(new SyncTimeReq().ToByteArray());
    }

    [Fact]
    public void Names_lead_to_messages_and_numbers()
    {
        Assert.Same(SceneBaseRow.Descriptor, SchemaNames.Message("config.SceneBase.Item"));
        Assert.Null(SchemaNames.Message("config.Nothing"));
        Assert.Equal(ATTR_HP, SchemaNames.Values(typeof(Entity.AttrType))["ATTR_HP"]);
        Assert.Equal(1, SchemaNames.Values(typeof(DayOfWeek))["Monday"]);
        foreach (var enumeration in SchemaNames.Enumerations)
        foreach (var (name, number) in SchemaNames.Values(enumeration))
            Assert.Equal(number, typeof(Codes).GetField(name)!.GetRawConstantValue());
    }
}
