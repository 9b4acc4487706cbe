using System.Diagnostics.CodeAnalysis;
using Game;

namespace Server;

/// <summary>Ends a request without any change. The player may read the text.</summary>
sealed class Refusal(eErrorCode code, string? text = null) : Exception(text ?? TextOf(code))
{
    /// <summary>Short names for the codes of operations.</summary>
    public const eErrorCode
        Senseless = eErrorCode.ERROR_503_INVALID_REQUEST,
        TooLittle = eErrorCode.ERROR_503_NOT_ENOUGH_CURRENCY,
        Unknown = eErrorCode.ERROR_503_INVALID_DATA,
        Differs = eErrorCode.ERROR_503_DISCREPANT_DETAIL,
        NotSold = eErrorCode.ERROR_503_END_OF_SALE_PRODUCT;

    public eErrorCode Code => code;

    /// <summary>Refuses the request unless the condition is met.</summary>
    public static void Need([DoesNotReturnIf(false)] bool met, eErrorCode code)
    {
        if (!met)
            throw new Refusal(code);
    }

    static string TextOf(eErrorCode code) => code switch
    {
        eErrorCode.ERROR_503_INVALID_TOKEN => "Please sign in again.",
        eErrorCode.ERROR_503_FORBIDDEN_MULTI_CONNECTIONS => "This account is being played on another device.",
        eErrorCode.ERROR_503_PARSE_ERROR => "The request can't be read.",
        TooLittle => "You don't have enough for that.",
        Unknown => "There is no such thing.",
        Differs => "That was done already.",
        NotSold => "That is no longer on sale.",
        Senseless => "That isn't possible now.",
        _ => "Something went wrong. Please try again.",
    };
}
