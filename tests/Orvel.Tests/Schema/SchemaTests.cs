/*
 * Checks that the generated protobuf classes keep to the agreed schema, in names, numbers and
 * bytes. One test flattens the file descriptors into text entries through the EntriesOf overloads
 * and TypeOf, and looks up the lines of schema-list.txt among them. The others compare serialized
 * messages with fixed bytes and check the lookups of SchemaNames.
 */
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Orvel.Tests;

public class SchemaTests
{
    /// <summary>
    /// The file schema-list.txt is the contract with servers, caches and scripts: what it names must stay as it is. The
    /// schema may have more.
    /// </summary>
    [Fact]
    public void Every_listed_file_message_field_and_value_is_in_the_schema()
    {
        // The protobuf generator makes one class per schema file whose name ends in "Reflection",
        // with a static Descriptor. Finding them by reflection includes a new schema file without
        // a change here.
        var found = typeof(SchemaNames)
            .Assembly.GetTypes()
            .Where(type => type.Name.EndsWith("Reflection"))
            .Select(type => (FileDescriptor)type.GetProperty("Descriptor")!.GetValue(null)!)
            .SelectMany(EntriesOf)
            .ToHashSet();
        var missing = new List<string>();
        string owner = "";
        foreach (string line in File.ReadLines(Path.Combine(AppContext.BaseDirectory, "Schema/schema-list.txt")))
        {
            // An indented line belongs to the last unindented one. After "message a.B", the line "
            // 1 id int32" becomes "message a.B  1 id int32", the form that EntriesOf yields, so
            // the two spaces matter.
            bool isMember = line.StartsWith(' ');
            if (!isMember)
                owner = line;
            string entry = isMember ? owner + line : line;
            if (!found.Contains(entry))
                missing.Add(entry);
        }
        Assert.Empty(missing);
    }

    /// <summary>
    /// All entries of a schema file, written as in the list, except that a member's entry begins with that of its
    /// owner.
    /// </summary>
    static IEnumerable<string> EntriesOf(FileDescriptor file) =>
        file
            .MessageTypes.SelectMany(EntriesOf)
            .Concat(file.EnumTypes.SelectMany(EntriesOf))
            .Prepend($"file {file.Name}");

    static IEnumerable<string> EntriesOf(EnumDescriptor enumeration)
    {
        string owner = $"enum {enumeration.FullName}";
        return enumeration.Values.Select(value => $"{owner}  {value.Number} {value.Name}").Prepend(owner);
    }

    static IEnumerable<string> EntriesOf(MessageDescriptor message)
    {
        string owner = $"message {message.FullName}";
        var fields = message
            .Fields.InDeclarationOrder()
            .Select(field =>
                $"{owner}  {field.FieldNumber} {field.Name} {(field.IsRepeated && !field.IsMap ? "repeated " : "")}{TypeOf(field)}"
            );
        // A map field has a generated entry type among the nested types, with no CLR type. It is
        // left out, as TypeOf already writes the map with its field.
        var nested = message.NestedTypes.Where(nested => nested.ClrType != null).SelectMany(EntriesOf);
        return fields.Concat(nested).Prepend(owner);
    }

    /// <summary>
    /// The map case comes first because a map field also has the type Message. Fields 1 and 2 of
    /// its entry type are the key and the value.
    /// </summary>
    static string TypeOf(FieldDescriptor field) =>
        field.IsMap
            ? $"map<{TypeOf(field.MessageType.FindFieldByNumber(1))},{TypeOf(field.MessageType.FindFieldByNumber(2))}>"
        : field.FieldType == FieldType.Message ? field.MessageType.FullName
        : field.FieldType.ToString().ToLowerInvariant();

    [Fact]
    public void Messages_are_written_and_read_in_the_agreed_bytes()
    {
        var cost = new Entity.Cost
        {
            Item = { 5, 300 },
            Solo = { [7] = new() { Item = { [1] = new() { NumReturn = 2 } } } },
        };
        Assert.Equal(cost, Entity.Cost.Parser.ParseFrom(cost.ToByteArray()));
        // A list of numbers is written packed. It may also come with a tag before each number.
        Assert.Equal(new long[] { 5, 300 }, Entity.Cost.Parser.ParseFrom([0x60, 5, 0x60, 0xAC, 0x02]).Item);
        // 0x62 is field 12 with wire type 2, and 3 is the length in bytes. 300 is written as 0xAC
        // 0x02: 44 + 2 * 128.
        Assert.Equal([0x62, 3, 5, 0xAC, 0x02], new Entity.Cost { Item = { 5, 300 } }.ToByteArray());

        // The tag 0x88 0x02 is 8 + 2 * 128 = 264 = 33 * 8, so field 33 as a varint; 0x90 0x02 is
        // field 34.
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
        // A name without a constant in Codes makes GetField return null, which fails the test too.
        foreach (var enumeration in SchemaNames.Enumerations)
        foreach (var (name, number) in SchemaNames.Values(enumeration))
            Assert.Equal(number, typeof(Codes).GetField(name)!.GetRawConstantValue());
    }
}
