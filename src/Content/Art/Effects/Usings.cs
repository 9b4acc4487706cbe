// Short names in the recipes for the game's kinds of effects.
global using Aim = Game.Global.eSkillRangeType;
global using Buff = Game.Global.eSkillBuffType;
global using Status = Game.Global.eSkillSubEfcType;
global using SubDam = Game.Global.eSkillSubDamType;
