using System.Text;

namespace Orvel;

/// <summary>Writes the client's state as text for people who look for a fault.</summary>
public static partial class GameDump
{
    public static void DumpNexus(DataTreeNexus? nexus, int indent, StringBuilder text)
    {
        if (nexus != null) text.Append('\t', indent).Append(nexus).Append('\n');
    }
}
