namespace Jorvat.Server.Storage;

sealed partial class Database
{
    /// <summary>
    /// The steps from an empty file to today's. A file's version is the number of steps it has been through, so new
    /// steps go at the end, and a released one is never changed. A step is also due when players get a new field,
    /// since it keeps out the older servers that would erase that field.
    /// </summary>
    Action[] Migrations =>
        [
            // The oldest first.
            CreateFirstTables,
            CreatePlayerFacts,
            CreateFriendships,
            CreateScores,
            CreateClans,
            CreatePracticeNetwork,
            CreateChat,
            KeepOffersWithReceipts,
            IndexIdentitiesByPlayer,
            CreateTournament,
            GivePlayersGameOffers,
            ClearUpAfterClans,
            RememberErrands,
            GivePlayersPlayMoney,
            RememberPriceOfBattle,
            IndexReceiptsByPlayer,
            FoldNames,
            IndexFeedbackByPlayer,
            IndexClanRequestsByPlayer,
            RememberLastChange,
            RememberUndoubledBattle,
            CreateVisits,
            AnswerFeedback,
            IndexRequestsBySeniority,
            IndexClanRequestsBySeniority,
            DigestPasses,
        ];

    /// <summary>The new members have defaults, so no row changes.</summary>
    static void GivePlayersGameOffers() { }

    /// <inheritdoc cref="GivePlayersGameOffers"/>
    static void RememberErrands() { }

    /// <inheritdoc cref="GivePlayersGameOffers"/>
    static void GivePlayersPlayMoney() { }

    /// <inheritdoc cref="GivePlayersGameOffers"/>
    static void RememberPriceOfBattle() { }

    /// <inheritdoc cref="GivePlayersGameOffers"/>
    static void RememberLastChange() { }

    /// <inheritdoc cref="GivePlayersGameOffers"/>
    static void RememberUndoubledBattle() { }
}
