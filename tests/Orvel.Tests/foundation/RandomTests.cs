/*
 * Checks the two generators that must give the same numbers wherever they are run from the same
 * seed. RandomCached fills a table through the shared Rng when it is seeded and then hands the
 * table out by a cursor, so seed and cursor are enough to restore it. GameServerSeedRandom keeps
 * its whole state in seed and computes each number from the last.
 */
namespace Orvel.Tests;

public class RandomTests : CleanState
{
    [Fact]
    public void A_stream_of_random_numbers_repeats_and_can_be_restored()
    {
        var stream = new RandomCached();
        stream.Init(12345);
        // The first numbers of PCG32 with this seed, as in the tests of the program's generator.
        Assert.Equal([21537, 48297, 51281, 37125], Enumerable.Range(0, 4).Select(_ => (int)(stream.value * 65536)));
        uint after = Rng.Next();
        for (int i = 4; i < RandomCached.NUM_COUNT; i++)
            _ = stream.value;
        // After NUM_COUNT draws the cursor is back at the start. The comparison needs no rounding
        // because the value is a whole multiple of 1/65536.
        Assert.Equal(21537, stream.value * 65536);

        stream.GetInternalState(out int seed, out int cursor);
        var other = new RandomCached();
        other.InitWithFullParams(seed, cursor);
        Assert.Equal(after, Rng.Next()); // InitWithFullParams has seeded Rng again, as Init did
        Assert.Equal(stream.value, other.value);
        // A negative cursor is wrapped into the table of 1024: -1023 means 1. At does not wrap and
        // gives 0 outside the table.
        other.InitWithFullParams(seed, -1023);
        Assert.Equal(stream.At(1), other.value);
        Assert.Equal((0f, 0f), (stream.At(-1), stream.At(1024)));
    }

    [Fact]
    public void Choices_with_only_one_outcome_use_up_no_random_number()
    {
        var stream = new RandomCached();
        Assert.Equal(3, stream.Range(3, 3));
        Assert.Equal(5, stream.RangeI(5, 5));
        // A range whose end lies below its start gives the start.
        Assert.Equal(5, stream.RangeI(5, 2));
        Assert.False(stream.Probability(0));
        Assert.True(stream.Probability(1));
        Assert.False(stream.Probability(-1));
        stream.GetInternalState(out _, out int cursor);
        // The cursor must not have moved: a draw too many would shift all later numbers against
        // another client's.
        Assert.Equal(0, cursor);
        _ = stream.Probability(0.5f);
        stream.GetInternalState(out _, out cursor);
        Assert.Equal(1, cursor);
        for (int i = 0; i < 2000; i++)
            Assert.InRange(stream.RangeI(0, 10), 0, 9);
    }

    [Fact]
    public void The_client_repeats_the_random_picks_of_the_server()
    {
        var random = new GameServerSeedRandom(0);
        // Bits 16 to 30 of s = s * 1103515245 + 12345, which begins with 0.
        Assert.Equal([0, 21468, 9988], new[] { random.Rand(), random.Rand(), random.Rand() });
        int held = random.seed;
        // A range of one number leaves the seed alone, for the same reason.
        Assert.Equal((7, held), (random.RandRange(7, 7), random.seed));
        for (int i = 0; i < 100; i++)
            Assert.InRange(random.RandRange(-2, 2), -2, 2);
    }
}
