using System.Diagnostics.CodeAnalysis;
using Game;

namespace Server;

/// <summary>Ends a request without any change. The player may read the text, which is translated if it is a key.</summary>
sealed class RefusedException(eErrorCode code, string? text = null) : Exception(text ?? TextOf(code))
{
    /// <summary>
    /// Short names for common error codes. <see cref="Unknown"/> is for everything that doesn't exist: an unknown ID, a place beyond the last one, an event
    /// that has ended. <see cref="StateDiffers"/> refuses what was done already. For some requests the game has other texts for these codes
    /// (<see cref="Request{T}.ErrorTexts"/>). There the code is chosen by its text, whatever its name says: a hero who is a partner already is refused with
    /// <see cref="Unknown"/>, because its text says so there.
    /// </summary>
    public const eErrorCode
        InvalidRequest = eErrorCode.ERROR_503_INVALID_REQUEST,
        NotEnough = eErrorCode.ERROR_503_NOT_ENOUGH_CURRENCY,
        Unknown = eErrorCode.ERROR_503_INVALID_DATA,
        StateDiffers = eErrorCode.ERROR_503_DISCREPANT_DETAIL,
        NotSold = eErrorCode.ERROR_503_END_OF_SALE_PRODUCT;

    public eErrorCode Code => code;

    public static void Require([DoesNotReturnIf(false)] bool met, eErrorCode code)
    {
        if (!met)
            throw new RefusedException(code);
    }

    /// <summary>The key of the text that the player reads for a code.</summary>
    public static string TextOf(eErrorCode code) => code switch
    {
        eErrorCode.ERROR_503_INVALID_TOKEN => "msg_invaliduser",
        eErrorCode.ERROR_503_FORBIDDEN_MULTI_CONNECTIONS => "error_multicon",
        eErrorCode.ERROR_503_PARSE_ERROR => "refuse_unread",
        NotEnough => "refuse_little",
        Unknown => "refuse_none",
        StateDiffers => "refuse_done",
        NotSold => "refuse_sold",
        InvalidRequest => "refuse_notnow",
        _ => "refuse_other",
    };
}
