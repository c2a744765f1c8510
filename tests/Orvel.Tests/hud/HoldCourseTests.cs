namespace Orvel.Tests;

/// <summary>All that holds, pauses, starts and ends a fight, tried together in random courses.</summary>
public sealed class HoldCourseTests
{
    const int Fights = 40;
    const int CoursesInAFight = 10;
    const int MovesInACourse = 12;

    [Fact]
    public void A_fight_stands_while_anybody_holds_it_and_then_runs_with_all_its_controls()
    {
        for (int seed = 1; seed <= Fights; seed++)
        {
            var moves = Draw(new(seed));
            if (Play(moves) != null)
                Assert.Fail($"Seed {seed}: {Play(Shorten(moves))}");
        }
    }

    static List<HoldCourse.Move> Draw(Random dice)
    {
        List<HoldCourse.Move> moves = [];
        for (int course = 0; course < CoursesInAFight; course++)
        {
            moves.Add(new(HoldCourse.Begin, dice.Next(HoldCourse.Ways)));
            for (int i = 0; i < MovesInACourse; i++)
                moves.Add(new(dice.Next(HoldCourse.Kinds), dice.Next(HoldCourse.Ways)));
            moves.Add(new(HoldCourse.Finish, 0));
        }
        return moves;
    }

    /// <summary>What went wrong, and the moves up to it; null if nothing did.</summary>
    static string? Play(List<HoldCourse.Move> moves)
    {
        using var course = new HoldCourse();
        for (int i = 0; i < moves.Count && course.Fault == null; i++)
            course.Take(moves[i]);
        return course.Fault;
    }

    /// <summary>Removes the moves that are not needed to make the fight go wrong.</summary>
    static List<HoldCourse.Move> Shorten(List<HoldCourse.Move> moves)
    {
        for (int length = moves.Count; length > 0; length /= 2)
        {
            for (int i = moves.Count - length; i >= 0; i -= length)
            {
                List<HoldCourse.Move> fewer = [.. moves[..i], .. moves[(i + length)..]];
                if (Play(fewer) != null)
                    moves = fewer;
            }
        }
        return moves;
    }
}
