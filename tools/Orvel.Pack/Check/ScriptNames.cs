using System.Reflection;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Vorn.Lua;

namespace Orvel.Packing;

/// <summary>
/// Reports Lua classes and functions that templates, acts, ustates, skills and NPCs name, but no script defines. The
/// game skips them in silence, so a button with a misspelt event would just do nothing. Unknown stars are reported,
/// too, unless a script decides on stars. The scripts are run as the game loads them, without Game.Start. An event may
/// also be a method of a component on the node that "goEvent" names.
/// </summary>
sealed class ScriptNames(Sources sources, Problems problems) : IDisposable
{
    const string ClassField = nameof(LuaNode.sClassName);
    const string Skills = "table/SkillDetail";

    /// <summary>Finds AIs that are Lua classes: as a cell, a value in quotes or a parameter.</summary>
    static readonly Regex brain = new($"(?<=[\"\\t=])(?:{string.Join('|', Links.ScriptPrefixes)})(\\w+)");

    /// <summary>The fields that name an event, of each kind of component that can send one to a script.</summary>
    static readonly Dictionary<string, string[]> eventFields = typeof(Client)
        .Assembly.GetExportedTypes()
        .Where(type => type.IsSubclassOf(typeof(Component)) && type.GetFields().Any(HoldsLuaNode))
        .ToDictionary(
            type => type.Name,
            type => type.GetFields().Where(NamesEvent).Select(field => field.Name).ToArray()
        );

    readonly LuaHost lua = new ScriptMgr().env;

    static bool HoldsLuaNode(FieldInfo field) => field.FieldType.IsAssignableTo(typeof(LuaNode));

    static bool NamesEvent(FieldInfo field) =>
        field.FieldType == typeof(string) && field.Name.Contains("Event") && !field.Name.Contains("Audio");

    public void Dispose() => lua.Dispose();

    public void Run()
    {
        if (!LoadScripts())
            return; // whatever the broken script would have defined is no fault of the templates

        foreach (string file in sources.Files("", "*.node.json").Concat(sources.Files("", "*.scene.json")))
            if (!file.Contains("/part/") && sources.Tree(file) is { } tree)
                CheckTemplate(file, tree);
        foreach (string file in sources.Documents("act"))
            CheckCalls(file, "RolePubAct", "function");
        foreach (string file in sources.Documents("text"))
            if (file.EndsWith("PetAct.xml"))
                CheckCalls(file, "PetPub", "function");
            else if (file.EndsWith("Ustate.xml"))
                CheckCalls(file, "UstatePub", "call");
        CheckSkills();
        foreach (string folder in (string[])["table", "stage", "aibt", "text"])
        foreach (string file in sources.Files(folder, "*"))
            if (Path.GetExtension(file) is ".tsv" or ".json" or ".xml") // the bytes of a model can look like anything
                CheckBrains(file);
        if (!Defines("BattleStarLua", "GetStatus"))
            CheckStars();
    }

    bool LoadScripts()
    {
        string file = "ids.tsv";
        try
        {
            lua.Run(MadeScript.Make(sources), "ids");
            foreach (string script in sources.Files("lua", "*.lua"))
            {
                file = script;
                lua.Run(sources.Text(script), Path.GetFileNameWithoutExtension(script));
            }
            return true;
        }
        catch (Exception e) when (e is LuaError or (FormatException and not BrokenSource))
        {
            problems.Add(file, e.Message);
            return false;
        }
    }

    void CheckTemplate(string file, JsonNode tree)
    {
        List<(string Path, JsonObject Values)> components = [.. Components(tree, "")];
        ILookup<string, string> classAt = components
            .Where(component => Text(component.Values, ClassField) != "")
            .ToLookup(component => component.Path, component => Text(component.Values, ClassField));
        foreach (string name in classAt.SelectMany(names => names).Distinct())
            if (!Defines(name, "new"))
                problems.Add(file, $"no script has the class {name}");

        ILookup<string, string> typeAt = components.ToLookup(
            component => $"@{component.Path}",
            component => Text(component.Values, "type")
        );
        foreach (var (path, values) in components)
        {
            string[] receivers = [.. ReferredNodes(values).SelectMany(node => classAt[node]).Distinct()];
            string[] hearers = [.. typeAt[Text(values, "goEvent")]];
            foreach (string field in eventFields.GetValueOrDefault(Text(values, "type"), []))
                if (!hearers.Any(type => HasMethod(type, Text(values, field))))
                    CheckEvent(file, path, Text(values, field), receivers);
        }
    }

    static bool HasMethod(string component, string name) =>
        ComponentTypes
            .Find(component)
            ?.GetMethods(BindingFlags.Instance | BindingFlags.Public)
            .Any(method => method.Name == name && method.GetParameters().Length < 2) == true;

    /// <param name="file">The template.</param>
    /// <param name="path">The node in it that sends the event.</param>
    /// <param name="name">The event; empty for none.</param>
    /// <param name="receivers">Empty when the component gets its receiver at run time: then any class will do.</param>
    void CheckEvent(string file, string path, string name, string[] receivers)
    {
        if (name == "" || (receivers.Length > 0 ? receivers : Globals()).Any(receiver => Defines(receiver, name)))
            return;

        string missing = receivers.Length > 0 ? $"{receivers[0]}:{name}" : name;
        string sender = path == "" ? "the root" : path;
        problems.Add(file, $"no script has the event {missing}, which {sender} sends");
    }

    /// <summary>
    /// Checks the calls of the module "pub". They go to functions of this Lua table; <paramref name="attribute"/> is
    /// the one that names the function.
    /// </summary>
    void CheckCalls(string file, string table, string attribute)
    {
        foreach (var call in sources.Xml(file).Descendants())
            if ((string?)call.Attribute("module") == "pub")
            {
                string function = (string?)call.Attribute(attribute) ?? "";
                if (!Defines(table, function))
                    problems.Add(file, $"no script has the function {table}.{function}");
            }
    }

    /// <summary>
    /// Checks the functions that skills call first, and those that end held skills. They belong to the hero's Lua class,
    /// which depends on what he holds. So it is enough if any class has the function.
    /// </summary>
    void CheckSkills()
    {
        var skills = sources.Table(Skills);
        var first = skills.Select(row => row["preact_script"]).Where(function => function != "");
        var last = skills.Where(row => row.Number("lasting_duration") > 0).Select(row => $"OnSkillEnd_{row["idx"]}");
        foreach (string function in first.Concat(last).Distinct())
            problems.Need(
                Globals().Any(role => Defines(role, function)),
                Skills,
                $"no script has the function {function}"
            );
    }

    /// <summary>Reports AIs that should be Lua classes, but that no script defines.</summary>
    void CheckBrains(string file)
    {
        foreach (Match found in brain.Matches(sources.Text(file)))
            if (!Defines(found.Groups[1].Value, "new"))
                problems.Add(file, $"no script has the class {found.Groups[1]}, which the AI {found.Value} is");
    }

    /// <summary>
    /// Reports stars that the game does not know. Do not call it if a script decides on stars: that may know others.
    /// </summary>
    void CheckStars()
    {
        const string stages = "server/SceneBase";
        var stars = new BattleStar().mapStatus;
        foreach (var stage in sources.Table(stages))
        foreach (string column in (string[])["cond_func_1", "cond_func_2", "cond_func_3"])
            problems.Need(
                stage[column] == "" || stars.ContainsKey(stage[column]),
                stages,
                $"{stage["idx"]}: there is no star {stage[column]}"
            );
    }

    bool Defines(string table, string function) =>
        lua.Globals.Get(table) is LuaTable members && members.Get(function) is LuaFunction;

    string[] Globals()
    {
        var names = new List<string>();
        lua.Globals.Walk((name, _) => names.Add($"{name}"));
        return [.. names];
    }

    static string Text(JsonObject values, string field) => values[field]?.ToString() ?? "";

    /// <summary>The paths in references such as "@Main/List:UILuaNode".</summary>
    static IEnumerable<string> ReferredNodes(JsonObject values) =>
        values
            .Select(value => $"{value.Value}")
            .Where(text => text.StartsWith('@'))
            .Select(text => text[1..].Split(':')[0]);

    static IEnumerable<JsonObject> Objects(JsonNode? list) => (list as JsonArray ?? []).OfType<JsonObject>();

    static IEnumerable<(string Path, JsonObject Values)> Components(JsonNode node, string path)
    {
        foreach (JsonObject component in Objects(node["components"]))
            yield return (path, component);
        foreach (JsonObject child in Objects(node["nodes"] ?? node["roots"]))
        foreach (var component in Components(child, $"{path}/{child["name"]}".TrimStart('/')))
            yield return component;
    }
}
