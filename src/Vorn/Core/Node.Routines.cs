namespace Vorn;

// Routines end with their node, so each node knows its own.
public sealed partial class Node
{
    Routine? firstRoutine;

    /// <summary>Ends the routines of all components of this node.</summary>
    public void StopRoutines() => EndRoutines(null);

    internal void Link(Routine r)
    {
        r.NextOnNode = firstRoutine;
        firstRoutine = r;
    }

    internal void Unlink(Routine r)
    {
        if (firstRoutine == r)
        {
            firstRoutine = r.NextOnNode;
            return;
        }
        for (var at = firstRoutine; at is not null; at = at.NextOnNode)
            if (at.NextOnNode == r)
            {
                at.NextOnNode = r.NextOnNode;
                return;
            }
    }

    /// <summary>Stops the routines of that component; with null, those of all.</summary>
    internal void EndRoutines(Component? of)
    {
        for (var r = firstRoutine; r is not null; r = r.NextOnNode)
            if (of is null || r.Owner == of)
                r.Stop();
    }

    /// <summary>
    /// Stops the routines of a node that is no longer live. One that is just running goes on to its next wait, and
    /// stops there if the node is still not live.
    /// </summary>
    void EndWaitingRoutines()
    {
        for (var r = firstRoutine; r is not null; r = r.NextOnNode)
            if (!r.IsRunning)
                r.Stop();
    }
}
