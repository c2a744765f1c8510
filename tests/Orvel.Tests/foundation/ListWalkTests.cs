/*
 * Checks the three ways to walk a list while the loop's body changes it. Walk takes the entries
 * present at the start, WalkWithNewcomers goes on with those added meanwhile, and WalkBack runs
 * from the end without newcomers. In all three an entry that was removed before its turn is left
 * out, and one that was removed and put back still comes once. The later tests cover the limit on
 * newcomers, allocation, and loops left by break or by an exception.
 */
using Vorn.Tests;

namespace Orvel.Tests;

/// <summary>A foreach whose body changes the list.</summary>
public sealed class ListWalkTests
{
    /// <summary>"B-A+N" changes the list at B: A leaves, and N comes to the front.</summary>
    [Theory]
    [InlineData("", "ABC", "ABC", "CBA")]
    [InlineData("A-A B-B C-C", "ABC", "ABC", "CBA")]
    [InlineData("B-A-C", "AB", "AB", "CB")]
    [InlineData("A+N B+M N+O", "ABC", "ABCMNO", "CBA")]
    [InlineData("A-A+A B-B+B C-C+C", "ABC", "ABC", "CBA")]
    [InlineData("A-C+C C-A+A", "ABC", "ABC", "CBA")]
    [InlineData("A-B C+B", "AC", "ACB", "CBA")]
    public void Each_entry_comes_once_unless_it_has_left_the_list(
        string changes,
        string plain,
        string withNewcomers,
        string back
    )
    {
        // Each call builds a fresh list, so the three walks cannot disturb one another.
        string Seen(Func<List<string>, ListWalk<string>> begin)
        {
            List<string> list = ["A", "B", "C"];
            string seen = "";
            foreach (string name in begin(list))
            {
                seen += name;
                // Stops a walk that would never end; the longest expected result has six letters.
                Assert.True(seen.Length < 9, seen);
                // An entry without a change falls back to its bare name, of which Skip(1) leaves
                // nothing to do.
                string change = changes.Split(' ').FirstOrDefault(text => text.StartsWith(name[0]), name);
                // "B-A+N" is cut into "-A" and "+N". Newcomers go to the front, where a plain loop
                // by index would visit the current entry again.
                foreach (char[] step in change.Skip(1).Chunk(2))
                    if (step[0] == '-')
                        list.Remove($"{step[1]}");
                    else
                        list.Insert(0, $"{step[1]}");
            }
            return seen;
        }

        Assert.Equal(plain, Seen(static list => list.Walk()));
        Assert.Equal(withNewcomers, Seen(static list => list.WalkWithNewcomers()));
        Assert.Equal(back, Seen(static list => list.WalkBack()));
    }

    [Fact]
    public void A_walk_ends_although_each_entry_adds_another_one()
    {
        List<object> list = [new()];
        int seen = 0;
        foreach (object _ in list.WalkWithNewcomers())
        {
            list.Add(new());
            Assert.True(++seen < 1000);
        }
        Assert.Equal(1 + 100, seen); // a walk takes 100 newcomers at most
        // The 101 rounds each added an entry to the first one, so the list outgrew the walk.
        Assert.Equal(1 + seen, list.Count);
    }

    [Fact]
    public void Nested_walks_may_be_left_at_any_point_and_allocate_nothing()
    {
        const int count = 32; // fills the array of the walk's copy, so that a newcomer needs a larger one
        List<object> list = [.. Enumerable.Range(0, count).Select(static _ => new object())];
        object newcomer = new();
        int seen = 0;

        // Leaves the list as it found it, so that it can be measured over repeated runs.
        void Walk()
        {
            seen = 0;
            foreach (object outer in list.WalkWithNewcomers())
            {
                seen++;
                foreach (object inner in list.WalkBack())
                    if (inner == outer)
                        break;
                if (seen == 5)
                    list.Insert(0, newcomer);
            }
            list.Remove(newcomer);
        }

        // The measurement stands first in the tuple because it runs Walk, which sets seen. The
        // newcomer of the fifth round adds one round to the 32.
        Assert.Equal((0, count + 1), (Steady.Bytes(Walk), seen));

        int failures = 0;
        // The exception leaves the inner walk in the middle, and the outer walk must still reach
        // each of its 32 entries.
        foreach (object _ in list.Walk())
            try
            {
                foreach (object inner in list.Walk())
                    throw new InvalidOperationException();
            }
            catch (InvalidOperationException)
            {
                failures++;
            }
        Assert.Equal(count, failures);
    }
}
