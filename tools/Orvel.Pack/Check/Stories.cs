/*
 * Goes through the rows of the DialogChainScript tables. Run splits each row into its operation,
 * parameters and speech, and Check chooses by the operation which parameters to look up. Pictures,
 * songs and sounds are sought in what was packed, but choices in the source table.
 */
using static Orvel.Packing.Sources;

namespace Orvel.Packing;

/// <summary>Reports lines of stories that name what does not exist: they would show and play nothing.</summary>
sealed class Stories(Sources sources, Problems problems, Packed packed)
{
    const string Choices = "table/DialogIndex";

    public void Run()
    {
        // Table takes a name without its extension, so the extension is dropped here, while Check
        // gets the full file name for its reports.
        foreach (string file in sources.Files("table", "DialogChainScript*.tsv"))
        foreach (Row line in sources.Table(Path.ChangeExtension(file, null)))
            Check(file, line["op"], line["param"].Split(',', ';'), line["audio"]);
    }

    void Check(string file, string op, string[] parameters, string speech)
    {
        problems.Need(op == "" || UINPCDialog.IsOperation(op), file, $"there is no operation {op}");
        Need(speech, packed.HasSound, "sound file");
        // Split gives at least one piece, even for an empty cell, but the second may be missing
        // and then counts as empty.
        string first = parameters[0];
        string second = parameters.ElementAtOrDefault(1) ?? "";
        switch (op)
        {
            case "BG" or "CGShow":
                Need(first, packed.HasPicture, "picture");
                break;
            case "RoleTexCreate" or "RoleTexChange" or "SideFaceCreate":
                Need(second, packed.HasPicture, "picture");
                break;
            case "Music":
                Need(first, packed.HasSong, "song");
                break;
            case "Audio":
                Need(first, packed.HasSound, "sound file");
                break;
            case "Choice":
                // Here every parameter is an id: "3,5" looks up the choices 3 and 5.
                foreach (int id in parameters.Select(GameUtils.String2Int))
                    problems.Need(sources.Find(Choices, "id", $"{id}") != null, file, $"{Choices} has no choice {id}");
                break;
        }

        // An empty name passes, so a line without speech is no fault.
        void Need(string name, Predicate<string> isKnown, string what) =>
            problems.Need(name == "" || isKnown(name), file, $"there is no {what} {name}");
    }
}
